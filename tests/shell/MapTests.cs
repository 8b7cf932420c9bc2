/*
 * Runs the level map inside the real menu, beside an empty game scene, and judges it by the nodes
 * that show, the scroll offset and the scene a tap leads to. Each test hands a static method to
 * FreshRun.Of, and most of these begin with Open, which sets the player's level before the menu
 * starts. Time passes only through Finger.Wait, Stage.Frame and the like, so a check sees the
 * state of exactly that moment. The cases lean on the real level data: section 1 ends with the set
 * of levels 5 to 12, and level 281 is the first beyond the last.
 */
using System.Numerics;
using Brio.Tavik.GameData;
using Lumo;
using v2Gameplay;
using Xunit;

/// <summary>The level map in the menu: what it shows, how it moves and where its taps lead.</summary>
public class MapTests : SdkTest
{
    private static SectionDynamicContentScroller Map => MenuController.instance!.newSectionPanel!;

    /// <summary>
    /// Sections and sets count from one here, while lists and data indices count from zero:
    /// Section(1) is sections[0], and Button(3, 2) is the second button in the row with data index
    /// 2.
    /// </summary>
    private static Section Section(int number) => Games.sections![number - 1];

    /// <summary>The menu of a player who is about to play a level, with the map just opened.</summary>
    private static void Open(int level, bool wait = true)
    {
        Journal.ToConsole = false;
        PlayerPrefsManager.SetLang("English");
        PlayerPrefsManager.SetLevel(level, level - 1);
        PlayerPrefsManager.SetFirstRun();
        LevelRun.KnowEverything();
        Scenes.Add("Menu", MenuScene.Build);
        // The game scene stays empty, so a tap that starts a level shows only in Scenes.Active and
        // in GameController's fields, and no level has to be built.
        Scenes.Add(GameScene.Name, static _ => { });
        Stage.Start("Menu", RemoteConfigManager.EarlyInit);
        Finger.Wait(0.1f);
        MenuController.instance!.OpenNewSectionPanel();
        // Callers that watch what happens right after the opening pass wait: false; a second later
        // it could be over.
        if (wait) Finger.Wait(1);
    }

    private static SectionScrollerItem Row(int section) => Map.GetSectionItemByIndex(section - 1)!;

    private static Node Button(int section, int set) => Row(section).setButtons[set - 1].Node;

    // ---- what it shows -----------------------------------------------------------------------------------------

    [Theory]
    [InlineData("1: 1 open, 2 locked")]
    [InlineData("4: 1 open, 2 locked")]
    [InlineData("12: 1 open, 2 locked")]
    [InlineData("13: 2 open, 3 locked")]
    [InlineData("160: 10 open, 11 locked")]
    [InlineData("280: 17 open, 16 done")]
    [InlineData("281: 17 done, 16 done")]
    public void Each_section_has_its_status(string expected) => FreshRun.Of(Statuses, expected);

    private static void Statuses(string expected)
    {
        // "13: 2 open, 3 locked" gives level 13 and the rest "2 open, 3 locked", of which each
        // part is a section number and its status.
        var (level, rest) = (int.Parse(expected.Split(':')[0]), expected.Split(": ")[1]);
        Open(level);
        foreach (var part in rest.Split(", "))
        {
            var (number, status) = (int.Parse(part.Split(' ')[0]), part.Split(' ')[1]);
            var card = Row(number).Card;
            // The three states exclude one another: locked shows the question mark alone, open
            // shows the sets, and done shows the sets with the tick.
            Assert.Equal((status == "locked", status != "locked", status == "done"),
                (card.questionMarkImage.Active, card.setHolderTransform.Active, card.completeBgTickImage.Active));
            // A set is ticked once the level is past its last one, has the magnifier while it
            // holds the level, and is locked before that. At level 13 the set of levels 5 to 12 is
            // ticked, since 13 > 12. Zip ends with the shorter list, so a surplus set or button
            // isn't compared.
            foreach (var (set, button) in Section(number).sets.Zip(Row(number).setButtons))
                Assert.Equal((level > set.LastLevel, level >= set.FirstLevel && level <= set.LastLevel, level < set.FirstLevel),
                    (button.tick.Active, button.magnifierImage.Active, button.lockImage.Active));
        }
        Assert.Equal(0, Journal.Errors);
    }

    [Fact]
    public void What_has_scrolled_under_the_header_is_out_of_reach() => FreshRun.Of(UnderTheHeader);

    private static void UnderTheHeader()
    {
        Open(60);
        var hidden = Button(3, 2);
        // Proves that the button lies in the top 110 pixels. Without this, a changed layout could
        // let the test pass with a tap that never touched the header.
        Assert.InRange(Pointer.ToPixels(hidden.Position).Y, 0, 110);
        Finger.Tap(hidden);
        Finger.Wait(1);
        Assert.False(Map.gallery.Node.Active);
    }

    // ---- how it moves ------------------------------------------------------------------------------------------

    [Theory]
    [InlineData("540x960")]
    [InlineData("750x1336")]
    [InlineData("1080x2400")]
    public void All_sections_pass_by_without_a_gap(string screen) => FreshRun.Of(ScrollThrough, screen);

    private static void ScrollThrough(string screen)
    {
        var (width, height) = (float.Parse(screen.Split('x')[0]), float.Parse(screen.Split('x')[1]));
        // The size comes before Open, so that the map is built for this screen.
        Stage.Resize(width, height);
        Open(1);
        var start = Map.Offset;
        var seen = new HashSet<int>();
        // With the wheel down, with throws up again, with long quick drags down, and once more up with the wheel.
        for (var i = 0; i < 60; i++) Step(() => Pointer.Scroll(width / 2, height / 2, -3));
        // The list has one row more than there are sections, hence Count + 1: the last row carries
        // no section but has to come into sight as well.
        Assert.Equal(Enumerable.Range(0, Games.sections!.Count + 1), seen.Order());
        var end = Map.Offset;
        // At the end the last row stops 50 units above the lower edge. With 5000 units of rows on
        // a stage 1334 high the offset would be 3716: 5000 - 3716 = 1284, and 1334 - 1284 = 50.
        Assert.Equal(50, Stage.Size.Y - (Map.itemCount * Map.itemHeight - end), 1f);
        for (var i = 0; i < 40; i++) Drag(height * 0.3f, height * 0.7f, 5);
        // Half a second without a touch lets the last throw run out before the offset is compared.
        Step(static () => { }, 30);
        Assert.Equal(start, Map.Offset, 1f);
        // Only two moves for 80% of the height, so the map jumps by 40% of a screen from one frame
        // to the next, which is the hardest case for rows that have to be refilled in time.
        for (var i = 0; i < 40; i++) Drag(height * 0.9f, height * 0.1f, 2);
        Step(static () => { }, 30);
        Assert.Equal(end, Map.Offset, 1f);
        for (var i = 0; i < 60; i++) Step(() => Pointer.Scroll(width / 2, height / 2, 3));
        Step(static () => { }, 30);
        Assert.Equal(start, Map.Offset, 1f);
        Assert.Equal(0, Journal.Errors);

        // Pressing and moving take one frame each, but the release is followed by 15, so the map
        // glides for a quarter of a second before the next drag catches it.
        void Drag(float from, float to, int steps)
        {
            Step(() => Pointer.Down(width / 2, from), 1);
            for (var i = 1; i <= steps; i++) Step(() => Pointer.Move(width / 2, from + (to - from) * i / steps), 1);
            Step(() => Pointer.Up(width / 2, to));
        }

        void Step(Action touch, int frames = 15)
        {
            touch();
            for (var i = 0; i < frames; i++)
            {
                Stage.Frame(1 / 60f);
                // Checking after each single frame catches a gap that shows for one frame only.
                Check();
            }
        }

        // The rows in sight follow each other, and show what belongs there.
        void Check()
        {
            var rows = Map.contentArea.Children.Select(static row => row.Get<SectionScrollerItem>()!).ToArray();
            for (var i = 0; i < rows.Length; i++)
            {
                // The rows have to be children in the order of their data, without a hole: if the
                // first holds 4, the third must hold 6.
                Assert.Equal(rows[0].dataIndex + i, rows[i].dataIndex);
                Assert.Equal(-rows[i].dataIndex * Map.itemHeight, rows[i].Node.AnchoredPosition.Y);
                // ElementAtOrDefault gives null past the last section, which is what the card of
                // the extra row must hold.
                Assert.Equal(Games.sections!.ElementAtOrDefault(rows[i].dataIndex), rows[i].Card.sectionData);
            }
            // The visible stretch starts at the upper bound and not at the stage's edge. With an
            // offset of 1000 and the bound at -110 it starts at 1110, so rows that end above that
            // may be missing.
            var top = Map.Offset - Map.upBound.AnchoredPosition.Y;
            Assert.True(rows[0].dataIndex == 0 || rows[0].dataIndex * Map.itemHeight <= top, "a gap at the top");
            Assert.True(rows[^1].dataIndex == Map.itemCount - 1 || (rows[^1].dataIndex + 1) * Map.itemHeight >= Map.Offset + Stage.Size.Y, "a gap at the bottom");
            // Only a row that overlaps the visible stretch counts as seen; one that waits outside
            // it doesn't.
            foreach (var row in rows)
                if (row.dataIndex * Map.itemHeight < Map.Offset + Stage.Size.Y && (row.dataIndex + 1) * Map.itemHeight > top) seen.Add(row.dataIndex);
        }
    }

    [Fact]
    public void The_wheel_turns_the_map_on_a_slow_machine_too() => FreshRun.Of(SlowFrames);

    private static void SlowFrames()
    {
        Open(60);
        // One notch of the wheel has to carry the map about equally far at 60 and at 12 frames a
        // second. The range for slow frames reaches lower, because coarse steps may lose some of
        // the way.
        Assert.InRange(Turn(60), 110, 140);
        Assert.InRange(Turn(12), 80, 140);

        static float Turn(int frames)
        {
            var before = Map.Offset;
            Pointer.Scroll(375, 700, -1);
            // Three seconds of game time at either rate: 180 frames of 1/60 or 36 frames of 1/12.
            for (var i = 0; i < 3 * frames; i++) Stage.Frame(1f / frames);
            return Map.Offset - before;
        }
    }

    [Fact]
    public void A_resting_map_is_not_drawn_again() => FreshRun.Of(Rest);

    private static void Rest()
    {
        FreshRun.Repeatable();
        Open(281);
        // Pictures that arrive late and movements that still run would draw frames of their own,
        // so both have to be over before the count.
        Picture.FinishLoading();
        Finger.Wait(3);
        // The menu's hidden countdown goes on meanwhile.
        Assert.Equal(0, Finger.FramesDrawn());
    }

    [Fact]
    public void A_touch_that_drags_or_stops_the_map_opens_nothing() => FreshRun.Of(NoTaps);

    private static void NoTaps()
    {
        Open(100);
        var set = Pointer.ToPixels(Button(7, 1).Position);
        Pointer.Down(set.X, set.Y);
        Finger.Wait(0.05f);
        // Six moves of 20 pixels make 120, the very place of the release, so letting go adds no
        // movement. The finger went down on a set's button, which must not open after such a drag.
        for (var i = 1; i <= 6; i++)
        {
            Pointer.Move(set.X, set.Y + 20 * i);
            Stage.Frame(1 / 60f);
        }
        Pointer.Up(set.X, set.Y + 120);
        Stage.Frame(1 / 60f);
        // Pulling the finger down lowers the offset, so a throw in that direction has negative
        // momentum.
        Assert.True(Map.momentum < -5, $"thrown at {Map.momentum}");
        // It glides on, and the next touch only stops it.
        var before = Map.Offset;
        Finger.Wait(0.1f);
        Assert.True(Map.Offset < before - 20);
        Finger.Tap(Button(6, 1));
        Assert.Equal(0, Map.momentum);
        Finger.Wait(0.5f);
        Assert.False(Map.gallery.Node.Active);
        // The same tap on the resting map does open the gallery. This shows that the button was
        // within reach before and that the first touch was used up by stopping the map.
        Finger.Tap(Button(6, 1));
        Assert.True(Map.gallery.Node.Active);
    }

    // ---- where it leads ----------------------------------------------------------------------------------------

    [Fact]
    public void A_finished_sets_level_is_played_again() => FreshRun.Of(Replay);

    private static void Replay()
    {
        Open(24);
        // Set on purpose, because choosing a level on the map must reset it; the check below
        // expects false.
        GameController.dailyMeta = true;
        // Scrolls back towards the start, as the map opens near the player's level and section 1
        // has to be within reach of a tap.
        Pointer.Scroll(375, 700, 10);
        Finger.Wait(2);
        Finger.Tap(Button(1, 2));
        Finger.Wait(0.5f);
        Assert.Equal(SceneLoggerEnum.GALLERY, SceneLogger.currentScene);
        Finger.Tap(Map.gallery.Node.Find("MenuHeader/SetSceneButton")!);
        Finger.Wait(1.5f);
        var dots = Map.setController.Node.Find("LevelsBG")!.Children;
        Assert.Equal(Enumerable.Range(5, 8).Select(static level => $"{level}"), dots.Select(static dot => dot.Name));
        // The dots stand for levels 5 to 12, so the third is level 7. The choice is stored at once
        // but the scene changes later, and the tap on level 8 falls in between.
        Finger.Tap(dots[2]);
        // A second dot changes nothing any more.
        Finger.Tap(dots[3]);
        Assert.Equal((7, GameMode.NORMAL, false, false), (GameController.levelToOpen, GameController.mode, GameController.daily, GameController.dailyMeta));
        Finger.Wait(0.5f);
        Assert.Equal(GameScene.Name, Scenes.Active);
        // Playing an old level again must leave the player's progress where it was.
        Assert.Equal(24, PlayerPrefsManager.GetLevel());
        Assert.Equal(0, Journal.Errors);
    }

    [Theory]
    [InlineData("set")]
    [InlineData("section")]
    public void A_tap_on_what_is_open_plays_on(string what) => FreshRun.Of(PlayOn, what);

    private static void PlayOn(string what)
    {
        Open(24);
        Finger.Tap(what == "set" ? Button(2, 2) : Row(2).Card.title);
        Finger.Wait(0.5f);
        // Here levelToOpen stays at -1, unlike in Replay, where a finished set puts the chosen
        // level's number there.
        Assert.Equal((GameScene.Name, -1), (Scenes.Active, GameController.levelToOpen));
    }

    [Fact]
    public void What_is_locked_opens_nothing() => FreshRun.Of(Locked);

    private static void Locked()
    {
        Open(13);
        // Level 13 is the first of section 2, so the second set of that section is still locked,
        // and so is the whole of section 3.
        Finger.Tap(Button(2, 2));
        Finger.Tap(Row(3).Card.questionMarkImage);
        Finger.Wait(0.5f);
        Assert.Equal(("Menu", false), (Scenes.Active, Map.gallery.Node.Active));
    }

    [Fact]
    public void The_back_key_closes_one_thing_at_a_time() => FreshRun.Of(Back);

    private static void Back()
    {
        Open(24);
        // Calls the handler of a finished set directly, which spares scrolling to section 1 first.
        Map.CompletedSetOnClickFunc(Section(1).sets[0]);
        Finger.Wait(0.5f);
        Finger.Tap(Map.gallery.Node.Find("MenuHeader/SetSceneButton")!);
        // In the middle of the dots' entrance.
        Finger.Wait(0.4f);
        // Sorted from the innermost layer to the outermost, in the order in which the back key has
        // to close them.
        var open = new[] { Map.setController.Node, Map.gallery.Node, Map.Node };
        for (var left = 3; left > 0; left--)
        {
            // With left = 3 all three must be active, with 2 the pattern is false, true, true, and
            // with 1 only the map remains.
            Assert.Equal(Enumerable.Range(0, 3).Select(i => i >= 3 - left), open.Select(static node => node.Active));
            MenuController.instance!.BackButtonPressed(true);
            Finger.Wait(1);
        }
        Assert.DoesNotContain(open, static node => node.Active);
        Assert.Equal(SceneLoggerEnum.MENU, SceneLogger.currentScene);
    }

    [Theory]
    [InlineData(8, 4, 188)]
    [InlineData(16, 4, 188)]
    [InlineData(17, 4, 160)]
    [InlineData(30, 4, 160)]
    [InlineData(31, 5, 160)]
    public void Large_sets_have_their_levels_closer_together(int count, int columns, float step)
    {
        // The first and the last column stay at -257.5 and 257.5 whatever the count, so 515 units
        // are shared by the gaps: about 171.7 each with four columns, 128.75 with five. The level
        // after the last column starts the next row, one step lower. The cases sit on both sides
        // of each limit, 16 and 17 as well as 30 and 31.
        Assert.Equal(new Vector2(-257.5f, 0), SetController.PlaceOf(0, count));
        Assert.Equal(new Vector2(257.5f, 0), SetController.PlaceOf(columns - 1, count));
        Assert.Equal(new Vector2(-257.5f, -step), SetController.PlaceOf(columns, count));
    }

    [Fact]
    public void The_page_of_hidden_sets_can_be_left_by_its_tab_and_with_the_map() => FreshRun.Of(HiddenPage);

    private static void HiddenPage()
    {
        FreshRun.ExpectErrors("There are no levels in");
        // No remote value switches the hidden sets off here.
        var panel = MapViews.Open(24);
        Finger.Open(panel);
        Finger.Wait(1);
        var map = panel.Get<SectionDynamicContentScroller>()!;
        var tabs = panel.Find("Header/Tabs")!;
        Turn(0.75f);
        Assert.Equal((false, true, true), Pages());
        Turn(0.25f);
        Assert.Equal((true, false, true), Pages());
        Turn(0.75f);
        // Closing the map while the hidden page shows and opening it again has to lead back to the
        // first tab.
        panel.Active = false;
        panel.Active = true;
        Finger.Wait(1);
        Assert.Equal((true, false, true), Pages());
        Assert.Equal(0, tabs.Get<Tabs>()!.Index);

        (bool, bool, bool) Pages() => (panel.Find("Map")!.Active && map.Live, panel.Find("Hidden")!.Active, map.interactionsEnabled);

        void Turn(float share)
        {
            // Turns a share of the tabs' width into a place on the screen, measured from the
            // pivot. With a width of 400 and a centred pivot, 0.75 lies 100 units to the right, in
            // the second tab.
            var place = Pointer.ToPixels(tabs.ToWorld(tabs.Size * (new Vector2(share, 0.5f) - tabs.Pivot)));
            Pointer.Down(place.X, place.Y);
            Pointer.Up(place.X, place.Y);
            Finger.Wait(1);
        }
    }

    // ---- the end of sets and of the journey --------------------------------------------------------------------

    [Theory]
    [InlineData("9")]
    [InlineData("13")]
    [InlineData("13 unseen")]
    public void A_finished_set_is_celebrated_and_the_map_opens_again(string level) => FreshRun.Of(Celebrate, level);

    private static void Celebrate(string level)
    {
        // Has to be set before Open, because the map looks for a finished set while it opens.
        SectionController.setCompleted = true;
        // "9" opens level 5, the first after the set of levels 1 to 4; both other cases open level
        // 13, the first after a whole section.
        Open(int.Parse(level.Split(' ')[0]) + 4 * (level == "9" ? -1 : 0), wait: false);
        // With a foreign index in the first row, the finished section has no row to celebrate in.
        // The map must then take touches at once instead of staying shut.
        if (level.EndsWith("unseen")) Map.GetSectionItemByIndex(0)!.dataIndex = 99;
        Finger.Wait(0.5f);
        Assert.Equal(level.EndsWith("unseen"), Map.interactionsEnabled);
        Finger.Wait(3);
        Assert.True(Map.interactionsEnabled);
        Assert.False(SectionController.setCompleted);
        Assert.Equal(0, Journal.Errors);
    }

    [Fact]
    public void The_map_offers_the_starter_pack_after_a_set_and_the_store_after_the_last_level() => FreshRun.Of(MapOffers, Folder);

    private static void MapOffers(string folder)
    {
        Hub.Remote("starter_pack", """
            {"enabled":1,"non_purchaser_enabled":1,"activate_event":"set_end","max_shown":1,"starting_level":1,"level_interval":1,
             "coin":600,"hint":5,"hammer":3,"free_spin":0,"discount_multiplier":"2"}
            """);
        ShellRun.StartAtMenu(folder, 13, services: """{"storePage": "https://example.org/lumo"}""");
        var device = DeviceSpy.Install();
        Brio.Tavik.Core.UserData.SetProgress(13);
        // The offer is limited by max_shown to one showing, so the count has to start at zero.
        PlayerPrefsManager.SetStarterPackPopupOpenCount(0);
        SectionController.setCompleted = true;
        // Loading the menu again with setCompleted on is what coming back from a finished set
        // looks like.
        Scenes.Load(MenuScene.Name);
        Hub.Await<StarterPackPopupScript>();
        ShellRun.Back();
        Hub.AssertAllClosed();
        Assert.True(Map.interactionsEnabled);

        // One past the last level, as Open(281) does with its fixed number.
        PlayerPrefsManager.SetLevel(PlayerPrefsManager.CountLevels() + 1, PlayerPrefsManager.CountLevels());
        Hub.NewMenu();
        MenuController.instance!.OpenNewSectionPanel();
        Finger.Wait(1);
        Finger.Tap(Map.Node.Find("Popups/NewLevelsComing/Pop/CheckStore")!);
        Assert.Equal(["https://example.org/lumo"], device.Opened);

        // The back key closes the note, and nothing else.
        Hub.NewMenu();
        MenuController.instance!.OpenNewSectionPanel();
        Finger.Wait(1);
        ShellRun.Back();
        Hub.AssertAllClosed();
        Assert.True(Map.interactionsEnabled);
    }

    [Fact]
    public void After_the_last_level_the_map_tells_once_that_more_will_come() => FreshRun.Of(MoreToCome);

    private static void MoreToCome()
    {
        Open(281);
        // Looks the note up anew at each call, so that null means it has left the tree.
        Node? Popup() => Map.Node.Find("Popups/NewLevelsComing");
        Assert.NotNull(Popup());
        Assert.False(Map.Enabled);
        // Nothing leads to a store in which the game has no page.
        Assert.Null(Popup()!.Find("Pop/CheckStore"));
        Finger.Tap(Popup()!.Find("Pop/Later")!);
        Finger.Wait(1.5f);
        Assert.Null(Popup());
        Assert.True(Map.interactionsEnabled);
        // Closes and reopens the map within the same menu, where the note must not come a second
        // time.
        MenuController.instance!.LevelsCloseButtonClicked();
        Finger.Wait(0.5f);
        MenuController.instance.OpenNewSectionPanel();
        Finger.Wait(1);
        Assert.Null(Popup());
    }
}
