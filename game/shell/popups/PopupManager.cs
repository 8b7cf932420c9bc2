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
    private const float UndimTime = 0.7f;

    /// <summary>The dim is still there for so long after a popup has closed.</summary>
    private const float UndimmedAfter = 0.75f;

    /// <summary>Orders of a button above the dim, and in its usual place.</summary>
    private const int Raised = 11, Usual = 5;

    /// <summary>This session's popup for entering the menu has had its chance.</summary>
    public static bool PopupShown = true;

    private LoadingTransition? loadingPanel;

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

    /// <summary>After a long rest the next menu may greet the player again.</summary>
    public static void SetSessionStatus(bool pause)
    {
        if (!pause && SessionTracker.IsNewSession) PopupShown = false;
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
        if (fadePanel is not { Active: false } panel) return;
        if (SceneControl()) MenuController.instance!.settingsHelper.CloseSettingsPopup();
        ShopHelper.instance?.CloseShop();
        SetPopupOpened(true);
        panel.Layer = order == 0 ? PopupHolder.DimOrder : order;
        panel.Alpha = 0;
        panel.Active = true;
        panel.FadeTo(FadePanel.Shown, DimTime);
    }

    public void CloseFadePanel()
    {
        SetPopupOpened(false);
        if (fadePanel is { } panel) StartRoutine(Undim(panel));
    }

    // The scene may change meanwhile: it keeps to the panel that it began with.
    private static IEnumerator Undim(Node panel)
    {
        panel.FadeTo(0, UndimTime);
        yield return Wait.Seconds(UndimmedAfter);
        panel.Active = false;
    }

    private static void SetPopupOpened(bool opened)
    {
        if (Scenes.Active == MenuScene.Name) MenuController.instance!.isPopupOpened = opened;
        else if (Scenes.Active == GameScene.Name) GameController.instance!.tutorialControl = opened;
    }

    // ---- closing -----------------------------------------------------------------------------------------------

    /// <summary>A tap beside the popup: puts it away if it is one that may be put away like that; true if the tap is used up.</summary>
    public bool FadePanelOnClick()
    {
        if (rocketTutorialPopup is { Live: true }) return true;
        if (gameplaySettingsPopup is not { Live: true }) return false;
        gameplaySettingsPopup.Close();
        return true;
    }

    /// <summary>The back key: closes the popup on top; false if there is none.</summary>
    public bool CloseTopPopup()
    {
        if (scaleHelper?.Children.LastOrDefault(static child => child.Get<Popup>() is { Live: true, Closing: false }) is not { } top) return false;
        top.Get<Popup>()!.Close();
        return true;
    }

    /// <summary>A level has ended: nothing stays open over it.</summary>
    public void CloseAllInGamePopups()
    {
        if (gameplaySettingsPopup is { Live: true }) gameplaySettingsPopup.Close();
        if (hippoExtraWordPopup is { Live: true }) hippoExtraWordPopup.Close();
        ShopHelper.instance?.CloseShop();
        if (!tutorialPopup.Alive()) return;
        CloseFadePanel();
        tutorialPopup.Close();
    }

    // ---- buttons above the dim ---------------------------------------------------------------------------------

    /// <summary>The coins are seen while something is won or bought; they lead nowhere then.</summary>
    public void OpenShopHolder() => SetShopHolder(Raised, false);

    public void CloseShopHolder() => SetShopHolder(Usual, true);

    /// <summary>The bank of extra words is seen beside what is taken out of it.</summary>
    public void OpenHippoHolder() => SetHippoHolder(Raised);

    public void CloseHippoHolder() => SetHippoHolder(Usual);

    private static void SetHippoHolder(int order)
    {
        if (GameplayComponentHolder.instance?.hippoButton is { } button) button.Node.Layer = order;
    }

    private static void SetShopHolder(int order, bool interactable)
    {
        if ((Scenes.Active == MenuScene.Name ? LumoMainMenuComponentHolder.instance?.shopButton : GameplayComponentHolder.instance?.shopButton) is not { } button) return;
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
