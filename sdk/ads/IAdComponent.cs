namespace Brio.Tavik.Monetization.Internal;

/// <summary>What serves one ad format. Its manager tells a real controller when a placeholder takes its place, and when it is back.</summary>
public interface IAdComponent
{
    void Activate();

    void Deactivate();
}
