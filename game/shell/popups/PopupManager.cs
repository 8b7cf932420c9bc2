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

    /// <summary>The running scene's place for popups.</summary>
    public Node? scaleHelper => Stage.Find(Holder + "/ScaleHelper");

    /// <summary>What darkens the running scene.</summary>
    public Node? fadePanel => Stage.Find(Holder + (Scenes.Active == GameScene.Name ? "/Panel" : "/FadePanel"));

    private static string Holder => Scenes.Active switch
    {
        GameScene.Name => "MenuCanvas/PopupHolder",
        LoaderScene.Name => "Canvas/PopupArea",
        _ => "Canvas/PopupHolder",
    };

    protected override void OnCreate()
    {
        SessionTracker.AddPauseListener(SetSessionStatus);
        ScreenNeeds.Changed += DimAsNeeded;
    }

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
    /// <param name="dim">Where it darkens the scene, which closes the shop and the settings; 0: they stay open below it.</param>
    /// <param name="coins">Where the coins are to be seen meanwhile; 0: they stay in their place.</param>
    private T View<T>(ref T? view, int dim = DrawOrder.Dim, int coins = 0) where T : Popup, new()
    {
        if (dim > 0)
        {
            MenuController.instance?.settingsHelper.CloseSettingsPopup();
            CloseShop();
        }
        if (!view.Alive() || view.Closing)
        {
            view = new T();
            scaleHelper!.Add(new Node(typeof(T).Name, Rect.Fill) { view }.Hidden());
        }
        (view.Needs.Dim, view.Needs.Coins) = (dim, coins);
        return view;
    }

    // ---- the dim -----------------------------------------------------------------------------------------------

    /// <summary>Darkens the scene for what is no popup; an order other than 0 covers what is drawn below that order too.</summary>
    public void OpenFadePanel(int order)
    {
        if (scaleHelper?.GetOrAdd<ScreenNeeds>() is not { } needs) return;
        needs.Dim = order == 0 ? DrawOrder.Dim : order;
        needs.Enabled = true;
    }

    /// <summary>Takes that dim away. A popup that needs one keeps it.</summary>
    public void CloseFadePanel()
    {
        if (scaleHelper?.Get<ScreenNeeds>() is { } needs) needs.Enabled = false;
    }

    private void DimAsNeeded()
    {
        if (fadePanel?.Get<FadePanel>() is not { } dimmer) return;
        var order = ScreenNeeds.DimOrder;
        if (order > 0) dimmer.Node.Layer = order;
        if (dimmer.IsOn == order > 0) return;
        if (order > 0) dimmer.Darken(FadePanel.Shown, DimTime);
        else dimmer.Lighten(UndimTime);
    }

    /// <summary>The scene's dim is on, and no other popup is open between it and this one.</summary>
    internal bool DimsSceneFor(Popup popup) => fadePanel?.Get<FadePanel>() is { IsOn: true }
        && !popup.Node.Parent!.Children.Take(popup.Node.SiblingIndex).Any(static lower => lower.Get<Popup>() is { Live: true, Closing: false });

    // ---- closing -----------------------------------------------------------------------------------------------

    /// <summary>The popup that was opened last and is not closing; null if there is none.</summary>
    public Popup? TopPopup => scaleHelper?.Children.Select(static child => child.Get<Popup>())
        .LastOrDefault(static popup => popup is { Live: true, Closing: false });

    /// <summary>Something is open in the place for popups, or is closing and still hands something over.</summary>
    public bool HasScreen => scaleHelper is { } holder && holder.Children.Prepend(holder).Any(static view => view.Get<ScreenNeeds>() is { Live: true });

    /// <summary>A tap beside the popup: puts it away if it is one that may be put away like that; true if the tap is used up.</summary>
    public bool FadePanelOnClick()
    {
        if (TopPopup is not { ClosesOnDimTap: true } top) return rocketTutorialPopup is { Live: true };
        top.Close();
        return true;
    }

    /// <summary>The back key: closes the popup on top, and does nothing while one hands something over; false if there is none.</summary>
    public bool CloseTopPopup()
    {
        if (TopPopup is not { } top) return HasScreen;
        top.Close();
        return true;
    }

    /// <summary>A level has ended: nothing stays open over it.</summary>
    public void CloseAllInGamePopups()
    {
        foreach (var popup in scaleHelper!.All<Popup>().Where(static popup => popup is { Live: true, ClosesAtLevelEnd: true }).ToArray()) popup.Close();
        CloseShop();
    }

    // ---- the button above the dim ------------------------------------------------------------------------------

    /// <summary>The bank of extra words is seen beside what is taken out of it.</summary>
    public void OpenHippoHolder() => SetHippoHolder(DrawOrder.AboveDim);

    public void CloseHippoHolder() => SetHippoHolder(DrawOrder.Bar);

    private static void SetHippoHolder(int order)
    {
        if (GameplayComponentHolder.instance?.hippoButton is { } button) button.Node.Layer = order;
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
