/*
 * Builds the language panel in four states to be looked at. Screen fills the static tables of
 * LanguageSelectScript, if it is given languages, and then builds the panel. Later adds an Actor
 * to the panel's own node, which brings the panel into its state once it is running.
 */
using Lumo;

/// <summary>The choice of language, for a player in a country of few and of many languages.</summary>
public static class LanguageViews
{
    private static readonly Language[] Many =
    [
        new() { id = "EN", name = "English", localname = "English" },
        new() { id = "ES", name = "Spanish", localname = "Español" },
        new() { id = "DE", name = "German", localname = "Deutsch" },
        new() { id = "FR", name = "French", localname = "Français" },
        new() { id = "RU", name = "Russian", localname = "Русский" },
        new() { id = "AR", name = "Arabic", localname = "العربية" },
        new() { id = "TR", name = "Turkish", localname = "Türkçe" },
        new() { id = "GR", name = "Greek", localname = "Ελληνικά" },
        new() { id = "HE", name = "Hebrew", localname = "עברית" },
        new() { id = "IT", name = "Italian", localname = "Italiano" },
        new() { id = "PT", name = "Portuguese", localname = "Português" },
    ];

    [View]
    public static Node ChooseLanguage() => Screen();

    [View]
    public static Node ChooseAmongMany() => Screen(Many);

    [View(Seconds = 2)]
    public static Node ChooseOtherLanguage() => Later(Screen(Many), static panel => panel.OtherLanguagesSwitch());

    [View(Seconds = 2)]
    public static Node DownloadLanguage() => Later(Screen(Many), static panel => panel.currentSelectedButton!.SetPercentageText(0.38f));

    private static Node Screen(params Language[] languages)
    {
        // Without languages the tables stay as they are. They are static, so they must be filled
        // before Build.
        if (languages.Length > 0)
        {
            LanguageSelectScript.languages = [.. languages];
            LanguageSelectScript.countries = new() { ["US"] = ["EN", "ES", "DE", "FR", "RU"], ["EG"] = ["AR", "EN", "FR"] };
        }
        return LanguageSelection.Build();
    }

    private static Node Later(Node screen, Action<LanguageSelection> act)
    {
        screen.Add(new Actor(act));
        return screen;
    }

    private sealed class Actor(Action<LanguageSelection> act) : Component
    {
        protected override void OnUpdate()
        {
            // Compared for equality, so the action runs in one frame only. By then the panel must
            // have its currentSelectedButton, which DownloadLanguage uses unchecked. Get finds the
            // panel because both components sit on one node.
            if (Clock.Frame == 60) act(Node.Get<LanguageSelection>()!);
        }
    }
}
