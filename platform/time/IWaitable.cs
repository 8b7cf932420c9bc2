namespace Lumo;

/// <summary>Something with an end that a routine can wait for: a tween, a web request, a loading scene.</summary>
public interface IWaitable
{
    bool Done { get; }
}
