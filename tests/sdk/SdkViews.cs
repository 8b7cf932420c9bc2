/*
 * Builds the SDK's popups one at a time as views. OnScene lays most of them over a plain backdrop,
 * while Dialog starts the game's menu and prompts there. Page shows the later pages of the consent
 * popup by adding a Turner, which turns the page once the popup is running.
 */
using Brio.Tavik.Core.Internal;
using Brio.Tavik.Privacy.Internal;
using Brio.Tavik.Tools;
using Lumo;

/// <summary>The SDK's own popups; mirrored ones speak Arabic.</summary>
public static class SdkViews
{
    [View(Scene = "forest", MirrorsItself = true)]
    public static Node Consent() => OnScene(DefaultPrivacyPopup.Build);

    [View(Scene = "forest", MirrorsItself = true)]
    public static Node ConsentLearnMore() => OnScene(() => Page(1));

    [View(Scene = "forest", MirrorsItself = true)]
    public static Node ConsentChoices() => OnScene(() => Page(2));

    [View(Scene = "harbour", MirrorsItself = true)]
    public static Node Update() => OnScene(() => ForceUpdatePanel.Build(Updater.UpdateType.Immediate));

    [View(Scene = "harbour", MirrorsItself = true)]
    public static Node UpdateLater()
    {
        StorePage.Shipped = "https://example.org";
        return OnScene(() => ForceUpdatePanel.Build(Updater.UpdateType.Flexible));
    }

    [View]
    public static void Dialog()
    {
        Gallery.StartAtMenu(level: 5);
        NativePopup.Prompt(LanguageScript.ExitHeader, LanguageScript.ExitText, LanguageScript.YesText, LanguageScript.LaterText, LanguageScript.NoText, null, null, null);
        LevelRun.Run(1);
    }

    [View(Scene = "harbour")]
    public static Node Purchase() => OnScene(() => new("IAPLoading", Rect.Fill) { new PurchaseWait() });

    private static Node Page(int page)
    {
        // The Turner has to sit on the popup's own node, because it looks for DefaultPrivacyPopup
        // on the node it belongs to.
        var popup = DefaultPrivacyPopup.Build();
        popup.Add(new Turner(page));
        return popup;
    }

    private static Node OnScene(Func<Node> popup) =>
        new("Scene", Rect.Fill) { new Shape(new Fill(Look.Set.Top, Look.Set.Glow)), popup() };

    private sealed class Turner(int page) : Component
    {
        protected override void OnUpdate()
        {
            // The test for exactly the second frame turns the page once, after the popup has had a
            // first frame on its first page.
            if (Clock.Frame == 2) Node.Get<DefaultPrivacyPopup>()!.GoToPage(page);
        }
    }
}
