/*
 * Drives the calendar by the pointer and checks what the player sees, what is saved and which
 * analytics lines are sent. Each scenario test hands a static method and plain arguments to
 * FreshRun.Of; that method calls Start for a known date and purse, often saves days with Played,
 * and then acts through the helpers of CalendarRun. Because the screens animate, a step either
 * waits for a condition first or deliberately acts too early to show that the tap is refused.
 */
using System.Numerics;
using Brio.Tavik.Tools;
using DailyCalendar._Scripts;
using Lumo;
using v2Gameplay;
using Xunit;
using static CalendarRun;
using static PlayerPrefsManager;

/// <summary>The calendar in the menu: days, months, boxes and the way into a game.</summary>
public class CalendarTests : SdkTest
{
    /// <summary>
    /// The arguments are day, month, year. The properties follow the saved state, so the same
    /// Missed reads as purchased once the game has sold that day.
    /// </summary>
    private static readonly CalendarDay Today = new(14, 3, 2026), Missed = new(9, 3, 2026);

    /// <summary>
    /// The 120 coins pay for two missed days at 50 but not for a third; the sums in the tests start
    /// from here unless they set the coins again.
    /// </summary>
    private static void Start(string folder, string language = "English")
    {
        ShellRun.StartAtMenu(folder, 30, language, March14);
        SetCoins(120);
    }

    private static (int Month, int Year) Shown => (Month.monthClass!.month, Month.monthClass.year);

    [Fact]
    public void A_day_gives_two_stars_that_fly_into_the_bar() => FreshRun.Of(TwoStars, Folder);

    /// <summary>
    /// Follows one day from the tutorial through two games back to the menu. The win saves the star
    /// at once, but ShownStars stays 0 until the calendar is uncovered and lets it fly.
    /// </summary>
    private static void TwoStars(string folder)
    {
        Start(folder);
        SetDailyMetaMenuTutorial(0);
        MenuController.instance!.MenuPopupControl();
        Await(static () => Top<DailyMetaTutorialPopupScript>() is not null, "the tutorial");
        var events = AnalyticsFake.Start();
        Open();
        Assert.Equal((Today, false, false), (Month.SelectedDay, Month.rightButton.Active, PopupManager.instance.fadePanel!.Active));
        TapPlay();
        var offered = Choice!.model.categories;
        Pick();
        Assert.Equal((1, Today.Key), (GetDailyPlayed(), GetCurrentDailyMetaGame()));

        var popup = Win();
        Assert.Equal((1, 1, 1, 0), (popup.starTier, Today.Tier, Month.monthClass!.Stars, Month.monthClass.ShownStars));
        Tap(() => popup.continueButton.Node, "Continue");
        Await(static () => Choice is not null, "the second choice");
        // Pick taps the first button, so offered[0] is the category just played, and it may not be
        // offered for the second star.
        Assert.DoesNotContain(Choice!.model.categories, game => game.c == offered[0].c);
        Pick();
        popup = Win();
        // Two stars are the most a day can give, so the second congratulation has no way to
        // continue.
        Assert.Equal((2, false), (popup.starTier, popup.continueButton.Live));
        Tap(() => popup.okButton.Node, "OK");

        // While the stars fly, the month stays.
        Await(static () => Calendar.IsUncovered, "the calendar");
        // Two games were won, yet exactly one attempt is reported, and it names the daily game.
        Assert.Contains("daily", Assert.Single(events.Take(), static line => line.StartsWith("Inter_Attempt")));
        ShellRun.Back();
        Finger.Tap(Month.leftButton);
        Assert.Equal((true, (3, 2026)), (Calendar.isOpened, Shown));
        // The bar has a quarter for each of the four boxes: 2 of 8 stars fill a quarter of the
        // first quarter, 0.0625. These fractions are exact in binary, so comparing floats with ==
        // works.
        Await(static () => Month.calendarGroup.Share == 2 / 8f / 4, "two of the first box's eight stars");
        Assert.Equal((2, 120, false, ""), (Month.monthClass!.ShownStars, GetCoin(), PlayButton.Active, GetCurrentDailyMetaGame()));
        Assert.Equal(LanguageScript.MissingDayText, Calendar.lowerPartArea.lowerPartInfoText.Text);
        ShellRun.Back();
        Await(static () => ShellRun.MenuReady, "the menu");
        Assert.False(MenuController.fromDailyMeta);
    }

    [Theory]
    [InlineData(3, "22222222222222", true)]
    [InlineData(3, "22222222222221", false)]
    [InlineData(2, "2222222222222222222222222221", false)]
    public void A_solved_day_says_goodbye_only_when_today_is_solved_too(int month, string stars, bool goodbye) =>
        FreshRun.Of(Goodbye, Folder, month, stars, goodbye);

    /// <summary>
    /// The selected 9th has two stars in each case, so the text depends on the other days. In the
    /// second case today lacks a star; in the February case today hasn't been played at all.
    /// </summary>
    private static void Goodbye(string folder, int month, string stars, bool goodbye)
    {
        Start(folder);
        Played(month, 2026, stars);
        Open();
        Select(new(9, month, 2026));
        LevelRun.Run(1);
        Assert.Equal(goodbye ? LanguageScript.SeeYouTomorrowText : LanguageScript.MissingDayText, Calendar.lowerPartArea.lowerPartInfoText.Text);
    }

    [Fact]
    public void A_missed_day_is_paid_once_and_the_day_is_fixed_at_the_tap() => FreshRun.Of(Buying, Folder);

    /// <summary>
    /// Follows the coins from 120 through one purchase to 70, then sets them to 49 and 50 to try
    /// both sides of the price.
    /// </summary>
    private static void Buying(string folder)
    {
        Start(folder);
        var events = AnalyticsFake.Start();
        Open();
        // Play on today, and at once a missed day and the back key: today it is.
        Tap(static () => PlayButton, "Play");
        Finger.Tap(CellOf(Missed.Day));
        ShellRun.Back();
        Await(static () => Choice is not null, "the categories");
        Assert.Equal((Today.Date, 120, true), (Choice!.model.day, GetCoin(), Calendar.isOpened));
        ShellRun.Back();
        Assert.Equal((null, false), (Choice, MenuController.instance!.isPopupOpened));

        // Play as it stood for today doesn't start the day that has just been tapped.
        LevelRun.Run(1);
        Select(Missed);
        // Tapped without waiting, while the button still belongs to the day selected before. The
        // purse must stay at 120 until the price is shown.
        Finger.Tap(PlayButton);
        Assert.Equal(120, GetCoin());
        Await(static () => Calendar.lowerPartArea.coinPlayButton.Active, "the price");
        Tap(static () => PlayButton, "Play");
        // A second click right behind the first: the day costs 50 once, so 70 are left and one
        // purchase is reported.
        Calendar.StartButtonClick();
        Await(static () => Choice is not null, "the categories");
        Assert.Equal((Missed.Date, 70, true), (Choice!.model.day, GetCoin(), Missed.Purchased));
        Assert.Single(events.Take(), "dailymeta_coin_purchase day=9.3.2026");

        // A tap that the waiting panel refuses leaves both categories alive.
        var status = typeof(PenaltyManager).GetProperty(nameof(PenaltyManager.Status))!;
        // Reflection sets the static property, hence the null target, to put the penalty in place
        // without a server.
        status.SetValue(null, Penalty.Black);
        Tap(static () => Choice!.button2.Node, "a category");
        Assert.True(Stage.Find<PenaltyPanel>() is { Live: true });
        // The status has to be cleared before Pick, or the next tap on a category would be refused
        // as well.
        status.SetValue(null, Penalty.None);
        ConnectionManager.instance.CloseButtonOnClick();
        LevelRun.Run(1);
        Pick();

        // A game that is left starts afresh, and its day stays paid.
        LevelRun.Swipe(Asked.word);
        LevelRun.Run(3);
        ShellRun.Back();
        Await(static () => AtRest, "the calendar");
        Assert.Equal((Missed, false, -1), (Month.SelectedDay, Calendar.lowerPartArea.coinPlayButton.Active, Missed.Tier));
        TapPlay();
        Pick();
        // Six words are left again, so the word swiped before leaving wasn't kept, while the purse
        // shows that the day wasn't charged twice.
        Assert.Equal((70, 6), (GetCoin(), GameController.instance!.LeftWordCount()));
        LevelRun.Run(3);
        ShellRun.Back();
        Await(static () => AtRest, "the calendar");

        // One coin short of the price: the shop opens in place of the categories, and nothing is
        // bought.
        SetCoins(49);
        Select(new(10, 3, 2026));
        Tap(static () => PlayButton, "Play");
        LevelRun.Run(2);
        Assert.Equal((49, null, false, true), (GetCoin(), Choice, Month.SelectedDay.Purchased, ShopRun.Shop.IsOpen));
        // The same drag turns the month when the calendar is on top, as Turning shows. Over the
        // shop it must not reach the calendar below.
        Drag(new(375, 700), 200, 6);
        ShellRun.Back();
        Await(static () => AtRest, "the calendar");
        Assert.Equal((3, 2026), Shown);

        // The price itself is enough.
        SetCoins(50);
        TapPlay();
        Assert.Equal((new DateTime(2026, 3, 10), 0, true), (Choice!.model.day, GetCoin(), Month.SelectedDay.Purchased));
    }

    [Theory]
    [InlineData("Play while a star flies")]
    [InlineData("the coins while the day changes")]
    public void The_shop_gives_it_back_whole_and_it_can_be_left(string way) => FreshRun.Of(ShopInBetween, Folder, way);

    /// <summary>
    /// Opens the calendar by hand, since Open would wait until the star has landed. With seen false
    /// the star on the 1st still has to fly; with 20 coins Play on a missed day leads to the shop.
    /// </summary>
    private static void ShopInBetween(string folder, string way)
    {
        Start(folder);
        SetCoins(20);
        Played(3, 2026, "1", seen: way == "the coins while the day changes");
        Tap(static () => LumoMainMenuComponentHolder.instance!.dailyButton.Node, "the daily button");
        Await(static () => Calendar.IsUncovered, "the calendar");
        Select(Missed);
        if (way == "Play while a star flies") Tap(static () => PlayButton, "Play");
        else Finger.Tap(Calendar.shopButton.Node);
        LevelRun.Run(1);
        Assert.True(ShopRun.Shop.IsOpen);

        ShellRun.Back();
        // The tap interrupted an animation, so the faded parts must be back at full alpha and the
        // star must have reached the bar.
        Await(static () => AtRest && IsWhole && Month.calendarGroup.Share > 0, "the whole calendar with its star");
        ShellRun.Back();
        Await(static () => ShellRun.MenuReady && Player.OnTop(LumoMainMenuComponentHolder.instance!.playButton.Node), "the menu");
    }

    [Fact]
    public void A_double_click_on_the_categories_back_arrow_leads_to_the_whole_calendar() => FreshRun.Of(DoubleBack, Folder);

    /// <summary>
    /// The first click closes the categories and the second falls where the calendar's arrow is.
    /// The wait gives a wrongly started closing time to show.
    /// </summary>
    private static void DoubleBack(string folder)
    {
        Start(folder);
        Open();
        TapPlay();
        // The calendar's own arrow stands in the same place.
        Finger.DoubleTap(Calendar.backButton.Node);
        Finger.Wait(2);
        Assert.True(AtRest && IsWhole);
    }

    [Theory]
    [InlineData("settings")]
    [InlineData("map")]
    public void A_screen_that_opens_just_before_its_tutorial_leaves_the_menu_alive(string screen) => FreshRun.Of(BeforeTutorial, Folder, screen);

    /// <summary>
    /// MenuPopupControl alone brings up the tutorial, as in TwoStars. Here another screen opens at
    /// once, so the tutorial must stay away and its saved value stay 0, to be shown another time.
    /// </summary>
    private static void BeforeTutorial(string folder, string screen)
    {
        Start(folder);
        SetDailyMetaMenuTutorial(0);
        var menu = MenuController.instance!;
        menu.MenuPopupControl();
        if (screen == "settings") menu.SettingsButtonClicked();
        else menu.LevelsButtonClicked();
        LevelRun.Run(2);
        Assert.Equal((null, 0), (Hub.Top, GetDailyMetaMenuTutorial()));

        ShellRun.Back();
        Await(static () => ShellRun.MenuReady, "the menu");
        // On the bare menu the back key asks whether to leave. The popup proves that the menu
        // still reacts.
        ShellRun.Back();
        Hub.Await<AndroidExitPopupScript>();
    }

    [Theory]
    [InlineData("English")]
    [InlineData("Arabic")]
    public void Months_turn_by_arrow_and_by_drag(string language) => FreshRun.Of(Turning, Folder, language);

    private static void Turning(string folder, string language)
    {
        Start(folder, language);
        Open();
        // Arabic runs from right to left, so the same table of drags is mirrored by the sign.
        var back = language == "Arabic" ? -1 : 1;
        foreach (var (way, frames, month, why) in new[]
                 {
                     (-200, 6, 3, "there is no month after today's"), (200, 6, 2, "a quick drag turns"), (200, 90, 2, "a slow one springs back"),
                     (25, 2, 1, "a short flick is enough"), (-200, 6, 2, "and forward again"),
                 })
        {
            Drag(new(375, 700), way * back, frames);
            Assert.True(Shown == (month, 2026) && Calendar.StripOffset == 0, why);
            // Turning to today's month selects today, the 14th; another month selects its first
            // day.
            Assert.Equal(month == 3 ? 14 : 1, Month.SelectedDay.Day);
        }

        // A click with a shaking mouse is a click.
        Drag(Player.Middle(CellOf(11)), 19, 1);
        // 19 pixels still select the 11th, whereas 25 pixels in the table above were enough to
        // turn the month.
        Assert.Equal(((2, 2026), 11, 0), (Shown, Month.SelectedDay.Day, Calendar.StripOffset));

        PopupManager.instance.OpenAndroidExitPopup();
        LevelRun.Run(0.5f);
        Drag(new(375, 1050), 200 * back, 6);
        Assert.Equal(((2, 2026), 0), (Shown, Calendar.StripOffset));
        PopupManager.instance.CloseTopPopup();
        Await(static () => AtRest, "the calendar");

        Select(new(31, 1, 2021));
        Drag(new(375, 700), 200 * back, 6);
        // January 2021 is the first month: five years of twelve and three months of 2026 make 63.
        // A drag further back leaves it in place.
        Assert.Equal(((1, 2021), false, 63), (Shown, Month.leftButton.Active, Calendar.monthList.Count));
        // The 17 sections' cards come round again.
        Assert.Equal([17, 1, 2], Calendar.monthList[16..19].Select(static month => month.collectionCardSectionOrder));
    }

    /// <summary>The mouse rests for a frame before it lets go.</summary>
    private static void Drag(Vector2 from, float pixels, int frames)
    {
        var to = from + new Vector2(pixels, 0);
        // Six frames give seven points from 0/6 to 6/6, and then the end once more. The cast keeps
        // the division from being a whole-number one; frames must be above zero.
        LevelRun.Drag([.. Enumerable.Range(0, frames + 1).Select(frame => Vector2.Lerp(from, to, (float)frame / frames)), to]);
        LevelRun.Run(0.5f);
    }

    [Fact]
    public void A_box_pays_once_and_the_fourth_brings_the_card() => FreshRun.Of(Boxes, Folder);

    /// <summary>
    /// Four days of two stars give March exactly the 8 stars of its first box; 28 such days give
    /// February the 56 of its last.
    /// </summary>
    private static void Boxes(string folder)
    {
        Start(folder);
        Played(3, 2026, "2222");
        Played(2, 2026, new('2', 28));
        var events = AnalyticsFake.Start();
        var (hints, hammers, rockets) = (GetHintValue(), GetHammerValue(), GetRocketValue());
        Open();
        Assert.Equal([true, false, false, false], Month.calendarGroup.progGifts.Select(static box => box.Ready));
        // Even a shaking box lets an unused screen rest.
        Assert.InRange(Finger.FramesDrawn(), 10, 60);
        // Once the screen has been left alone long enough, no more frames are drawn, although the
        // box is still waiting.
        Finger.Wait(20, frame: 0.1f);
        Assert.Equal(0, Finger.FramesDrawn());
        OpenBox(0);
        var gift = Top<GiftPop>()!;
        // The back key neither closes an open box nor pays it; the player has to collect.
        ShellRun.Back();
        Assert.Equal((gift, 120), (Top<GiftPop>(), GetCoin()));
        Finger.Tap(gift.collectButton.Node);
        // Calls the handler again behind the tap. The box pays once: 120 and 50 make 170.
        gift.CollectButtonOnClick();
        Await(static () => AtRest, "the calendar");
        Finger.Tap(Month.calendarGroup.progGifts[0].Node);
        Assert.Equal((170, rockets + 2, null, "170"), (GetCoin(), GetRocketValue(), Top<GiftPop>(), Calendar.shopButton.text.Text));
        Assert.Single(events.Take(), "dailymeta_reward boxNumber=1 c=50 r=2");

        Select(new(2, 2, 2026));
        Assert.Equal([8, 20, 40, 56], Month.calendarGroup.progSteps);
        // The fourth box can be opened before the second and third; its 300 coins raise 170 to
        // 470.
        OpenBox(3);
        Assert.Equal(["GEM 300", "HINT x3", "HAMMER x2"], Top<GiftPop>()!.Node.All<PrizeCard>().Select(static card => $"{card.Node.Name} {card.text.Text}"));
        Finger.Tap(Top<GiftPop>()!.collectButton.Node);
        Assert.Equal((470, hints + 3, hammers + 2), (GetCoin(), GetHintValue(), GetHammerValue()));
        // February 2026 is the 62nd month.
        Assert.Equal(["11", "11"], [.. GetGalleryString(), .. GetDailyMetaGalleryString()]);

        // A section that doesn't exist, a text that is no number and a card already owned: the
        // collection must still show a single card.
        foreach (var other in (string[])["99", "x", "11"]) SetGalleryString(other);
        Tap(static () => Calendar.collectionButton.Node, "the collection");
        var collection = Top<DailyMetaCollectionPopup>()!;
        var card = Assert.Single(collection.Node.All<CollectionCardController>());
        // With 17 cards in a circle, month 62 gets (62 - 1) % 17 + 1 = 11, which is index 10 in
        // the sections.
        Assert.Equal(Games.sections![10].Title, card.countryText.Text);
        Tap(() => card.Node, "the card");
        Assert.True(collection.imagePanel.Active);
        ShellRun.Back();
        Assert.Equal((false, collection), (collection.imagePanel.Active, Top<DailyMetaCollectionPopup>()));
        ShellRun.Back();
        Await(static () => AtRest, "the calendar");
    }

    [Fact]
    public void A_double_click_on_collect_does_not_buy_the_day_behind_it() => FreshRun.Of(DoubleCollect, Folder);

    /// <summary>
    /// The day behind the box is unpaid and the collected coins would cover it. A second click that
    /// got through to Play would leave 120 instead of 170.
    /// </summary>
    private static void DoubleCollect(string folder)
    {
        Start(folder);
        Played(3, 2026, "2222");
        Open();
        Select(new(9, 3, 2026));
        OpenBox(0);
        Finger.DoubleTap(Top<GiftPop>()!.collectButton.Node);
        Finger.Wait(3);
        Assert.Equal((170, false, true), (GetCoin(), new CalendarDay(9, 3, 2026).Purchased, AtRest));
    }

    /// <summary>
    /// The first case drops the zeros, the second cuts the fourth prize. In the third an amount
    /// that is no number, a missing one, an unknown letter, an empty entry and a negative amount
    /// all fall away, and a missing text gives an empty list.
    /// </summary>
    [Theory]
    [InlineData("c:200|h:0|m:0|r:5|s:5", "c200 r5 s5")]
    [InlineData("c:1|h:2|m:3|r:4", "c1 h2 m3")]
    [InlineData("c:x|h|q:4||m:-1|s:2", "s2")]
    [InlineData(null, "")]
    public void A_box_holds_the_first_three_prizes_that_have_an_amount(string? text, string prizes) =>
        Assert.Equal(prizes, string.Join(' ', PrizeList.Read(text, static coins => coins).Select(static prize => PrizeList.LetterOf(prize.Type) + prize.Amount)));

    [Fact]
    public void Odd_dates_and_odd_saved_values_leave_it_working() => FreshRun.Of(Oddities, Folder);

    /// <summary>
    /// Fills the store with values that normal play doesn't leave, then moves the clock forward and
    /// far back while the calendar is open.
    /// </summary>
    private static void Oddities(string folder)
    {
        Start(folder);
        // An earlier version's day is counted at the first opening; stars beyond the last box are worth coins.
        SetPreviousDailyMetaStar(2, 1, 2026, 3);
        SetCurrentDailyMetaStar(2, 1, 2026, 3);
        SetDailyMetaMonthCurrentStarCount(12, 2025, 65);
        SetDailyMetaMonthPreviousStarCount(12, 2025, 63);
        GameController.dailyMetaTutorial = true;
        Calendar.OpenPanel();
        Assert.Equal((2, 1), (GetDailyMetaMonthCurrentStarCount(1, 2026), GetDailyMetaCalendarTutorial()));

        // Midnight closes it, but not from under a popup.
        Clock.Set(March14.AddDays(1));
        LevelRun.Run(2);
        // The date has changed, but the tutorial lies on top, so the calendar stays open until the
        // popup is closed.
        Assert.True(Calendar.isOpened && Top<CalendarTutorialPopup>() is not null);
        ShellRun.Back();
        Await(static () => ShellRun.MenuReady, "the menu");
        Assert.Equal("15", LumoMainMenuComponentHolder.instance!.calendarButton.dayText.Text);
        Open();
        Assert.Equal(15, Month.SelectedDay.Day);
        // The 16th is still to come, so tapping it leaves today selected.
        Finger.Tap(CellOf(16));
        Assert.Equal(15, Month.SelectedDay.Day);
        Select(new(3, 1, 2026));
        Assert.Equal([true, false], new[] { 2, 3 }.Select(static day => CellOf(day).Find("Stars")!.Active));
        Select(new(1, 12, 2025));
        // December had 65 stars of which 63 were shown; the two new ones bring 10 coins, from 120
        // to 130.
        Assert.Equal((130, 65), (GetCoin(), Month.monthClass!.ShownStars));

        // A date before the first month of the calendar: the month of that date is shown alone,
        // without arrows.
        Clock.Set(new(2019, 5, 5, 10, 0, 0));
        Await(static () => ShellRun.MenuReady, "the menu");
        Open();
        Assert.Equal(((5, 2019), false, false), (Shown, Month.leftButton.Active, Month.rightButton.Active));
    }

    [Fact]
    public void The_debug_panel_sets_and_resets_days_of_any_year() => FreshRun.Of(Debugging, Folder);

    /// <summary>
    /// Both resets must clear the day's tier, its flags and the month's count. The second round
    /// sets the stars again on what the first reset left.
    /// </summary>
    private static void Debugging(string folder)
    {
        Start(folder);
        foreach (var reset in (string[])["Reset the month", "Reset all"])
        {
            Press("Set the day's stars");
            Open();
            Assert.Equal((2, 2), (Missed.Stars, Month.monthClass!.Stars));
            Press(reset);
            Assert.Equal((-1, false, false, 0), (Missed.Tier, Missed.Finished, Missed.Purchased, GetDailyMetaMonthCurrentStarCount(3, 2026)));
        }

        // The text of a button is also the name of its node below Panel. Pressing it closes the
        // panel and leads to the menu, even if the calendar was open, so Open can follow.
        static void Press(string button)
        {
            PopupManager.instance.OpenDailyMetaDebugPanel();
            var panel = Top<DailyMetaCheatController>()!;
            (panel.day.Text, panel.month.Text, panel.year.Text, panel.starCount.Text) = ("9", "3", "2026", "2");
            Tap(() => panel.Node.Find("Panel/" + button), button);
            Await(() => panel.Destroyed && ShellRun.MenuReady, "the menu");
        }
    }
}
