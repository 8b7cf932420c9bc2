/*
 * Walks through the popups for deleting an account and through signing in, by pressing what the
 * player would press. SecondStep opens the first popup, continues to the second and puts the
 * cursor into its field; Confirm types the phrase and presses delete. ServiceSettings switches the
 * network or the cloud's failure while the game runs.
 */
using codesubmodule;
using Lumo;
using Xunit;

/// <summary>Signing in, and the steps out of the account.</summary>
public class AccountTests : SdkTest
{
    [Theory]
    [InlineData("English", "i understand")]
    [InlineData("Arabic", "فهمت")]
    public void The_steps_need_the_phrase_and_a_network_and_remove_nothing(string language, string phrase) => FreshRun.Of(Steps, Folder, language, phrase);

    private static void Steps(string folder, string language, string phrase)
    {
        ShellRun.StartAtMenu(folder, 10, language);
        SecondStep();
        Hub.Press(LanguageScript.CancelText);
        Hub.AssertAllClosed();

        var step = SecondStep();
        Keyboard.Type("no");
        // A wrong phrase brings no warning while it is typed, only when delete is pressed, and the
        // popup stays open.
        LevelRun.Run(0.1f);
        Assert.False(step.warningText.Node.Active);
        Hub.Press(LanguageScript.DeleteText);
        Assert.Equal((true, false), (step.warningText.Node.Active, step.Closing));
        Hub.Tap("Input");
        // Removes the "no", so that the field holds the phrase alone.
        step.inputField.Text = "";
        ServiceSettings.Use("""{"online": false}""");
        Confirm();
        Hub.Await<NoConnectionPopupScript>();
        ShellRun.Back();
        Hub.AssertAllClosed();

        ServiceSettings.Use("{}");
        SecondStep();
        Confirm();
        var last = Hub.Await<DeleteAccountCompletedPopup>();
        // Going back doesn't close the last popup: a second later it is still on top, with the
        // fade behind it and the level still 10.
        ShellRun.Back();
        LevelRun.Run(1);
        Assert.Equal((last, true, 10), (Hub.Top, PopupManager.instance.fadePanel!.Active, PlayerPrefsManager.GetLevel()));

        void Confirm()
        {
            Keyboard.Type(phrase);
            LevelRun.Run(0.1f);
            Hub.Press(LanguageScript.DeleteText);
        }
    }

    private static DeleteAccountInputPopup SecondStep()
    {
        MenuSettingsPopup.DeleteAccountButtonClicked();
        Hub.Await<DeleteAccountPopup>();
        Hub.Press(LanguageScript.ContinueText);
        var step = Hub.Await<DeleteAccountInputPopup>();
        Hub.Tap("Input");
        return step;
    }

    [Fact]
    public void The_row_for_signing_in_goes_once_that_is_done() => FreshRun.Of(SignIn, Folder);

    private static void SignIn(string folder)
    {
        // The cloud fails during the start, so the player isn't signed in and the row shows.
        // Lifting the fault before the tap lets the sign-in succeed.
        ShellRun.StartAtMenu(folder, 10, services: """{"faults": {"cloud": {"fail": true}}}""");
        var settings = LumoMainMenuComponentHolder.instance!.settings;
        MenuController.instance!.SettingsButtonClicked();
        LevelRun.Run(1);
        Assert.True(settings.googleLoginHolder.Active);
        ServiceSettings.Use("{}");
        Finger.Tap(settings.googleLoginHolder);
        LevelRun.Run(1);
        Assert.False(settings.googleLoginHolder.Active);
    }
}
