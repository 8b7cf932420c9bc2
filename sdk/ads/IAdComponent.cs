namespace Brio.Tavik.Monetization.Internal;

/// <summary>What serves one ad format. A real controller is deactivated while a placeholder takes its place.</summary>
public interface IAdComponent
{
    void Activate();

    void Deactivate();
}
