using Lumo;
using SkiaSharp;

/// <summary>A ribbon with a word of praise.</summary>
public sealed class RibbonSet : Component
{
    public void ActivateRibbon(SKColor color, string text) => Node.Active = true;

    public void DeactivateRibbon() => Node.Active = false;
}
