/*
 * Checks how texts are shown in the chosen language, above all that Arabic shaping keeps the given
 * text apart from the shown one. ArabicController walks through a menu and puts an ArabicTextPlain
 * beside a text; that component keeps the original while the label carries the result. The
 * remaining tests cover languages that need no shaping, texts looked up by key, and a box that
 * grows with its text. Each sets the language before it opens its nodes, since components may read
 * it when they start.
 */
using Lumo;
using Xunit;

/// <summary>Texts in languages that are read from the right: what is shown never becomes the text itself.</summary>
public class RightToLeftTests
{
    /// <summary>
    /// Mixes Arabic, digits and Latin letters. Against Shown only the digits differ, 12 becoming
    /// ١٢, so a text converted by mistake is easy to tell.
    /// </summary>
    private const string Hello = "مرحبًا 12 Lumo";
    private const string Shown = "مرحبًا ١٢ Lumo";

    [Fact]
    public void A_popup_opened_ten_times_reads_the_same() => FreshRun.Of(TenTimes);

    private static void TenTimes()
    {
        PlayerPrefsManager.SetLang("Arabic");
        var popup = new Node("Popup")
        {
            new Node("Title") { new BrioText().Out(out var title) },
            new Node("RewardCoinText") { new Label().Out(out var coins) },
            new Node("Plain") { new Label(Look.Body, "سطر").Out(out var plain) },
        };
        Finger.Open(popup);
        // Called once before the loop, because this adds the ArabicTextPlain that the next line
        // fetches.
        ArabicController.MakeArabicMenu(popup);
        var component = title.Node.Get<ArabicTextPlain>()!;
        component.UseHinduNumbers = true;
        for (var i = 0; i < 10; i++)
        {
            title.SetText(Hello);
            coins.Text = "25";
            ArabicController.MakeArabicMenu(popup);
            Finger.Wait(0.05f);
            // A second conversion of the same menu must not take the shown text for the original,
            // or digits and letters would be converted twice.
            ArabicController.MakeForceArabic(popup);
            Assert.Equal((Shown, "25", "سطر"), (title.GetText(), coins.Text, plain.Text));
        }
        // After ten rounds the component still holds the text as given, and there is one
        // component, not ten.
        Assert.Equal(Hello, component.Text);
        Assert.Single(title.Node.Components.OfType<ArabicTextPlain>());

        // What is set on the element itself counts from then on.
        title.Text = "نعم";
        ArabicController.MakeArabicMenu(popup);
        Assert.Equal("نعم", title.Text);
        // With the setting off, the digits of Hello stay 12, so shown and given text are the same.
        component.UseHinduNumbers = false;
        component.Text = Hello;
        Assert.Equal(Hello, title.Text);
        ArabicController.RemoveArabicComponents(popup);
        Finger.Wait(0.05f);
        Assert.Null(title.Node.Get<ArabicTextPlain>());
    }

    [Fact]
    public void Other_languages_are_left_alone() => FreshRun.Of(LeftAlone);

    private static void LeftAlone()
    {
        PlayerPrefsManager.SetLang("English");
        var told = 0;
        var node = new Node("Title") { new BrioText { OnTextChanged = () => told++ }.Out(out var title) };
        Finger.Open(node);
        var font = title.font;
        title.SetText("Hello");
        ArabicController.MakeArabicMenu(node);
        // One change was told, the one by SetText. MakeArabicMenu must neither touch the text or
        // font nor report a change.
        Assert.Equal(("Hello", 1, font), (title.Text, told, title.font));
        Assert.Null(node.Get<ArabicTextPlain>());
        // The language is stored under this spelling, so keep it. SetText then replaces the font
        // set just before.
        PlayerPrefsManager.SetLang("Japanase");
        title.font = new("Some Regular");
        title.SetText("こんにちは");
        Assert.Equal(FontController.avenirSemiBold, title.font);
    }

    [Fact]
    public void A_text_by_key_follows_the_language_and_a_missing_one_is_logged() => FreshRun.Of(ByKey);

    private static void ByKey()
    {
        FreshRun.ExpectErrors("There is no text Nothing");
        PlayerPrefsManager.SetLang("English");
        Finger.Open(
            new Node("Play") { new LanguageText(Look.Heading, "PlayText").Out(out var play) },
            new Node("Spaced") { new LanguageText(Look.Heading, "PlayTextSpaced").Out(out var spaced) });
        Assert.Equal(("Play", "Play"), (play.Text, spaced.Text));
        // The key for spaced text gives the same letters, and the gaps come from Spacing, not from
        // characters put in between.
        Assert.True(spaced.Spacing > 0 && play.Spacing == 0);
        PlayerPrefsManager.SetLang("Arabic");
        // The open text follows as soon as the strings are parsed, without a call of setText.
        LanguageScript.ParseStrings();
        Assert.Equal(("العب", 0), (play.Text, Journal.Errors));
        play.key = "Nothing";
        play.setText();
        // A missing key does not throw: the name of the exception becomes the text and one error
        // is logged.
        Assert.Equal(("KeyNotFoundException", 1), (play.Text, Journal.Errors));
    }

    [Fact]
    public void A_box_follows_its_text_between_its_limits() => FreshRun.Of(Box);

    private static void Box()
    {
        PlayerPrefsManager.SetLang("English");
        var box = new Node("Level", Rect.Centre(10, 50))
        {
            new SizeToContent(),
            new Node("Text", Rect.Fill) { new BrioText(Look.Heading.At(40)).Out(out var text), new DynamicTextSizeController { minSize = 100, maxSize = 300 } },
        };
        Finger.Open(box);
        // Without a text the box keeps its minimum of 100, and the letters have 32 of the 40 they
        // were made with.
        Assert.Equal((100f, 32f), (box.Size.X, text.Size));
        text.SetText("Level 128");
        Finger.Wait(0.05f);
        // Between the limits the box is the measured width plus 2 and the letters have their full
        // 40.
        Assert.Equal((text.Measure().X + 2, 40f), (box.Size.X, text.Size));
        text.SetText("Level 128 of the longest journey");
        Finger.Wait(0.05f);
        // The long text stops at the maximum, 300 plus the same 2, with the letters down to 32
        // again.
        Assert.Equal((302f, 32f), (box.Size.X, text.Size));
    }
}
