using System.Collections;
using Brio.Tavik.GameData;
using Lumo;

/// <summary>The prize wheel over the menu.</summary>
public sealed partial class MenuController
{
    /// <summary>Keeps taps from the menu while the wheel is about to open by itself.</summary>
    public Node interactionBlocker = null!;

    /// <summary>Where boosters that were won fly to.</summary>
    public Node hammerDestinationHolder = null!, hintDestinationHolder = null!, rocketDestinationHolder = null!;

    private static FortuneWheelv2 Wheel => FortuneWheelHelper.instance!.newWheel;

    /// <summary>The hidden wheel with all that belongs to it, for the menu's canvas.</summary>
    public Node MakeWheel() => new("FortuneWheel", Rect.Fill)
    {
        FortuneWheelv2.Make(out var wheel),
        new FortuneWheelHelper(wheel),
        Destination("Hammers", 26, 1056).Out(out hammerDestinationHolder),
        Destination("Hints", 628, 1056).Out(out hintDestinationHolder),
        Destination("Rockets", 26, 930).Out(out rocketDestinationHolder),
        new Node("InteractionBlocker", Rect.Fill) { Layer = DrawOrder.Wheel, BlocksTouches = true, Active = false }.Out(out interactionBlocker),
    };

    private static Node Destination(string name, float x, float y) => new(name, Rect.OnScreen(x, y, 96, 96)) { Layer = DrawOrder.AboveDim };

    /// <summary>Does nothing while something else has the screen.</summary>
    /// <param name="fromButton">False: it opens by itself.</param>
    public void OpenWheelPopup(bool fromButton)
    {
        if (Wheel.Live || HoldsWheelBack) return;
        if (fromButton) SoundManager.instance.Click();
        if (SectionController.setCompleted)
        {
            StartRoutine(OpenWheelLater());
            return;
        }
        BackButtonPressed(shouldExit: false);
        // The back key may have led only one step back: inside the map, or from the languages to the settings.
        CloseSectionPanels(shouldAnimateMenu: newSectionPanel!.Node.Active);
        settingsHelper.CloseSettingsPopup();
        FortuneWheelHelper.instance!.Open();
        UpdateShopPlus();
        SceneLogger.LogScreen(SceneLoggerEnum.WHEEL);
    }

    /// <summary>Over the wheel the coin counter takes no taps, so it shows no plus.</summary>
    private static void UpdateShopPlus() =>
        ShopButton.Offer(Widgets.shopButton, plus: FortuneWheelHelper.instance?.newWheel.isActive != true);

    /// <summary>A finished set is celebrated first.</summary>
    private IEnumerator OpenWheelLater()
    {
        var helper = FortuneWheelHelper.instance!;
        helper.IsComing = true;
        yield return Wait.Until(() => !SectionController.setCompleted && !isPopupOpened);
        helper.IsComing = false;
        OpenWheelPopup(fromButton: false);
    }

    /// <summary>The wheel has begun to close.</summary>
    public void CloseWheelPopup()
    {
        UpdateShopPlus();
        SceneLogger.LogScreen(SceneLoggerEnum.MENU);
        Invoke(MenuPopupControl, 0.65f);
    }

    /// <summary>Shows how many turns wait; without any, the way to the wheel is hidden.</summary>
    public static void SetWheelButtonText(int spins)
    {
        if (LumoMainMenuComponentHolder.instance?.fortuneWheelButton is not { } button) return;
        button.amountText.SetText(BrioUtils.SeperateThausand(spins));
        var isKnown = PlayerPrefsManager.GetFirstDayForFortunewheel() != 1 || WheelSave.GoldenSpins > 0;
        button.Node.Active = spins > 0 && isKnown && RC.wheelbutton_active.GetStringValue() == "1";
    }
}
