namespace Brio.Tavik.Core;

/// <summary>How the screen is held.</summary>
public enum ScreenOrientation
{
    Portrait = 1,
    LandscapeLeft = 3,
}
