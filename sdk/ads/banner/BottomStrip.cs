using System.Numerics;
using Brio.Tavik.GameData;
using Brio.Tavik.Tools;
using Lumo;

namespace Brio.Tavik.Monetization.Internal;

/// <summary>A strip across the screen's lower edge, as high as a banner that is stretched to the screen's width. It takes no touches.</summary>
public abstract class BottomStrip : Component
{
    /// <summary>As a share of the screen's height; 0 until it is sized.</summary>
    public float relativeHeight { get; private set; }

    public void SetSize(Vector2 bannerSize)
    {
        relativeHeight = bannerSize.Y == 0 ? 0 : Stage.Pixels.X / bannerSize.X * bannerSize.Y / Stage.Pixels.Y;
        Node.Rect = Rect.Between(0, 0, 1, relativeHeight);
    }

    protected static JsonObject Setting(string name) => RC.QEL_banner_background.GetJsonDictionary()?.GetValueOrDefault(name) ?? default;
}
