using System.Collections;
using Brio.Tavik.Core;
using Lumo;
using v2Gameplay;

/// <summary>
/// Opens and closes the popups of the menu and of the puzzle, and darkens what lies behind them. A popup belongs to the
/// scene that it was opened in; the next scene makes its own.
/// </summary>
public sealed partial class PopupManager : Kept<PopupManager>
{
    private const float DimTime = 0.3f;
    private const float UndimTime = 0.75f;

    /// <summary>This session's popup for entering the menu has had its chance.</summary>
    public static bool PopupShown = true;

    private LoadingTransition? loadingPanel;

    /// <summary>Takes the dim away once the popups that are still open have closed.</summary>
    private Routine? _undimLater;

    /// <summary>The running scene's place for popups.</summary>
    public Node? scaleHelper => Stage.Find(Holder + "/ScaleHelper");

    /// <summary>What darkens the running scene.</summary>
    public Node? fadePanel => Stage.Find(Holder + (Scenes.Active == GameScene.Name ? "/Panel" : "/FadePanel"));

    /// <summary>The same, for what darkens a scene and is no popup.</summary>
    internal FadePanel Dimmer => fadePanel!.Get<FadePanel>()!;

    private static string Holder => Scenes.Active switch
    {
        GameScene.Name => "MenuCanvas/PopupHolder",
        LoaderScene.Name => "Canvas/PopupArea",
        _ => "Canvas/PopupHolder",
    };

    protected override void OnCreate() => SessionTracker.AddPauseListener(SetSessionStatus);

    /// <summary>After a long rest the next menu may greet the player again, and the reminders count from today.</summary>
    public static void SetSessionStatus(bool pause)
    {
        if (pause || !SessionTracker.IsNewSession) return;
        PopupShown = false;
        NotificationController.SetNotifications();
    }

    /// <summary>The running scene is the menu.</summary>
    public bool SceneControl() => Scenes.Active == MenuScene.Name;

    /// <summary>The scene's popup of a kind; it is made when there is none, or only one that is on its way out.</summary>
    private T View<T>(ref T? view) where T : Component, new()
    {
        if (view.Alive() && view is not Popup { Closing: true }) return view;
        view = new T();
        scaleHelper!.Add(new Node(typeof(T).Name, Rect.Fill) { view }.Hidden());
        return view;
    }

    // ---- the dim -----------------------------------------------------------------------------------------------

    /// <summary>Darkens the scene, once for however many popups; an order other than 0 covers what is drawn below that order too.</summary>
    public void OpenFadePanel(int order)
    {
        _undimLater?.Stop();
        if (fadePanel is not { } panel) return;
        SetPopupOpened(true);
        if (Dimmer.IsOn) return;
        panel.Layer = order == 0 ? DrawOrder.Dim : order;
        Dimmer.Darken(FadePanel.Shown, DimTime);
        MenuController.instance?.settingsHelper.CloseSettingsPopup();
        CloseShop();
    }

    /// <summary>Takes the dim away; where a popup closes over another one, with the last of them.</summary>
    public void CloseFadePanel()
    {
        _undimLater?.Stop();
        if (fadePanel is { } panel) _undimLater = StartRoutine(Undim(panel));
    }

    private IEnumerator Undim(Node panel)
    {
        while (panel.Alive() && TopPopup is not null) yield return null;
        // The scene may have changed meanwhile.
        if (!panel.Alive()) yield break;
        SetPopupOpened(false);
        Dimmer.Lighten(UndimTime);
    }

    /// <summary>The scene's dim is on, and no other popup is open between it and this one.</summary>
    internal bool DimsSceneFor(Popup popup) => fadePanel is not null && Dimmer.IsOn
        && !popup.Node.Parent!.Children.Take(popup.Node.SiblingIndex).Any(static lower => lower.Get<Popup>() is { Live: true, Closing: false });

    internal static void SetPopupOpened(bool opened)
    {
        if (Scenes.Active == MenuScene.Name) MenuController.instance!.isPopupOpened = opened;
        else if (Scenes.Active == GameScene.Name) GameController.instance!.tutorialControl = opened;
    }

    // ---- closing -----------------------------------------------------------------------------------------------

    /// <summary>The popup that was opened last and is not closing; null if there is none.</summary>
    public Popup? TopPopup => scaleHelper?.Children.Select(static child => child.Get<Popup>())
        .LastOrDefault(static popup => popup is { Live: true, Closing: false });

    /// <summary>A tap beside the popup: puts it away if it is one that may be put away like that; true if the tap is used up.</summary>
    public bool FadePanelOnClick()
    {
        if (TopPopup is not { ClosesOnDimTap: true } top) return rocketTutorialPopup is { Live: true };
        top.Close();
        return true;
    }

    /// <summary>The back key: closes the popup on top; false if there is none.</summary>
    public bool CloseTopPopup()
    {
        if (TopPopup is not { } top) return false;
        top.Close();
        return true;
    }

    /// <summary>A level has ended: nothing stays open over it.</summary>
    public void CloseAllInGamePopups()
    {
        foreach (var popup in scaleHelper!.All<Popup>().Where(static popup => popup is { Live: true, ClosesAtLevelEnd: true }).ToArray()) popup.Close();
        CloseShop();
    }

    // ---- buttons above the dim ---------------------------------------------------------------------------------

    /// <summary>The coins are seen while something is won or bought; they lead nowhere then.</summary>
    public void OpenShopHolder() => SetShopHolder(DrawOrder.AboveDim, interactable: false);

    public void CloseShopHolder() => SetShopHolder(DrawOrder.Bar, interactable: true);

    /// <summary>The bank of extra words is seen beside what is taken out of it.</summary>
    public void OpenHippoHolder() => SetHippoHolder(DrawOrder.AboveDim);

    public void CloseHippoHolder() => SetHippoHolder(DrawOrder.Bar);

    private static void SetHippoHolder(int order)
    {
        if (GameplayComponentHolder.instance?.hippoButton is { } button) button.Node.Layer = order;
    }

    private static void SetShopHolder(int order, bool interactable)
    {
        var button = LumoMainMenuComponentHolder.instance?.shopButton ?? GameplayComponentHolder.instance?.shopButton;
        if (button is null) return;
        button.Node.Layer = order;
        button.interactable = interactable;
    }

    // ---- the cover between scenes ------------------------------------------------------------------------------

    /// <summary>Covers a level that the player leaves, or uncovers the menu behind it.</summary>
    public void OpenLoadingPanel()
    {
        if (loadingPanel.Alive()) return;
        if (SceneControl()) MakeLoadingPanel().MenuOpen();
        else MakeLoadingPanel().GameOpen();
    }

    /// <summary>Covers the menu until the first level starts.</summary>
    public void OpenLoadingPanelFirst()
    {
        if (!loadingPanel.Alive()) MakeLoadingPanel().OpenFirst();
    }

    public bool LoadingPanelActive() => loadingPanel is { Live: true };

    private LoadingTransition MakeLoadingPanel()
    {
        loadingPanel = new();
        Stage.Find(Holder)!.Add(new Node("LoadingPanel", Rect.Fill) { loadingPanel });
        return loadingPanel;
    }
}
