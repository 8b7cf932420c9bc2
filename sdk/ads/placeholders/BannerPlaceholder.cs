using Brio.Tavik.Core;
using Brio.Tavik.Core.Internal;

namespace Brio.Tavik.Monetization.Internal;

/// <summary>Stands in for the banner, and keeps the game's wishes for the real controller's return.</summary>
public class BannerPlaceholder : IBannerController, IAdComponent
{
    public static bool ManualDestroy { get; set; }

    /// <summary>The banner stays hidden until the game first asks for it.</summary>
    public static bool ManualHide { get; set; } = true;

    public bool OnScreen => false;

    protected virtual string Message => "Banner component is not initialized";

    public void Request()
    {
        ManualDestroy = false;
        Log.Info(Tag.BNR, Message);
    }

    public void Destroy()
    {
        ManualDestroy = true;
        Log.Info(Tag.BNR, Message);
    }

    public void Show()
    {
        ManualHide = false;
        Log.Info(Tag.BNR, Message);
    }

    public void Hide()
    {
        ManualHide = true;
        Log.Info(Tag.BNR, Message);
    }

    public void Activate() => Log.Info(Tag.BNR, "Banner component can not be activated");

    public void Deactivate() => Log.Info(Tag.BNR, "Banner component is already inactive");
}
