using System.Collections;
using System.Numerics;
using Lumo;
using v2Gameplay;

/// <summary>
/// The film after a set: the finished set's landscape becomes a card, and the next one takes the screen, from the side within
/// a section and from below with a new one. Then the next level begins. A touch lets it run three times as fast.
/// </summary>
public sealed class SetSectionAnimationController : Component
{
    /// <summary>Until the end-of-level screen has closed.</summary>
    private const float Delay = 0.75f;

    private const float Hurry = 3;
    private const float SideScale = 0.5f;

    /// <summary>How far below the screen the next section waits.</summary>
    private const float Rise = 1400;

    /// <summary>A card with its frame is so much wider than a narrow screen.</summary>
    private const float Wider = 50;
    private const float NarrowScreen = 950;

    private static readonly Func<float, float> ac = Ease.OutCubic;

    private Vector2 sizeDelta;
    private bool isAnimating;
    private bool isScreenClicked;
    private bool _newSection;
    private FilmCard _finished = null!;
    private FilmCard _next = null!;
    private FilmCard? _before;
    private FilmCard? _after;
    private Node _title = null!;
    private Node _nextTitle = null!;
    private Node _sets = null!;
    private Node _nextSets = null!;
    private Node _nextGround = null!;

    /// <summary>The set whose landscape takes the screen.</summary>
    public LevelSet nextSet { get; private set; } = null!;

    /// <summary>Plays the film about the level that has just been finished, and goes on to the next one.</summary>
    public void Init()
    {
        PopupManager.instance.FadePanelOnClick();
        Make();
        Node.Alpha = 0;
        Node.Active = true;
        Node.SetAsLastSibling();
        StartRoutine(StartAnim());
    }

    // ---- the cards ---------------------------------------------------------------------------------------------

    private void Make()
    {
        var (section, set) = (GameController.section!, GameController.set!);
        // After the last level play goes on with the player's own, and after that in the higher ones.
        var info = BrioUtils.getLevelInfo(set.LastLevel + 1) ?? BrioUtils.getLevelInfo(GameController.OwnLevel()) ?? [0, 0, 0];
        var nextSection = Games.sections![info[0]];
        nextSet = nextSection.sets[info[1]];
        _newSection = nextSection != section;

        sizeDelta = Stage.Size;
        if (sizeDelta.X < NarrowScreen) sizeDelta.X += Wider;
        var side = sizeDelta.X * (1 + SideScale) / 2;

        Node.Add(Ground(set));
        Node.Add(Ground(nextSet).Out(out _nextGround));
        // Down to the colour of the room that the banner has left.
        Node.Add(new Node("Foot", Rect.Bottom(360)) { new Shape(new Fill(Look.Set.Bottom.Faded(0), Look.Set.Bottom)) });
        if (_newSection)
        {
            if (section.sets.Count > 1) _before = Card(section.sets[^2], new(-side, 0), SideScale);
            if (nextSection.sets.Count > 1) _after = Card(nextSection.sets[1], new(side, -Rise), SideScale);
        }
        _next = Card(nextSet, _newSection ? new(0, -Rise) : new(side, 0), _newSection ? FilmCard.Small : SideScale);
        _finished = Card(set, default, 1);

        // In the middle of the room that the card leaves above and below itself.
        var room = sizeDelta.Y * (1 + FilmCard.Small) / 4;
        Node.Add(Title(section, room - 100).Out(out _title));
        Node.Add(Title(nextSection, room - 1500).Out(out _nextTitle));
        Node.Add(Sets(section, set, -room).Out(out _sets));
        Node.Add(Sets(nextSection, null, -room).Out(out _nextSets));
        _nextGround.Alpha = 0;
    }

    private FilmCard Card(LevelSet set, Vector2 place, float scale)
    {
        var card = new FilmCard(set, AssetBundleHelper.GetBackground(set.bgImage, false));
        Node.Add(new Node("Card", Rect.Centre(Stage.Size.X, Stage.Size.Y, place.X, place.Y)) { card }.With(node => node.Scale = new(scale)));
        return card;
    }

    private static Node Ground(LevelSet set)
    {
        var colours = Look.PaletteOf(set.bgImage);
        return new("Ground", Rect.Fill)
        {
            new Shape(colours.Header),
            new Node("Picture", Rect.Fill) { new Backdrop(14, AssetBundleHelper.GetBackground(set.bgImage, false)) },
            new Node("Fade", Rect.Fill) { new Shape(new Fill(colours.Header.Faded(0.75f), colours.Header.Faded(0.35f))) },
        };
    }

    private static Node Title(Section section, float y) => new Node("Title", Rect.Centre(690, 90, 0, y))
    {
        new BrioText(Look.ScreenTitle.In(Look.White), section.Title) { MaxLines = 1 },
    }.With(static node => node.Alpha = 0);

    /// <summary>A section's sets, ticked off up to the finished one.</summary>
    private static Node Sets(Section section, LevelSet? finished, float y)
    {
        var panel = new Node("Sets", Rect.Centre(690, 166, 0, y))
        {
            new Shape(Look.Paper, 44),
            new Row { Padding = new(14, 26, 14, 14), Stretch = true },
        };
        foreach (var set in section.sets)
        {
            var button = new SetScript();
            panel.Add(new Node(set.SetName, Rect.Centre(0, 0)) { button, new Grow() });
            var done = finished is not null && set.FirstLevel <= finished.FirstLevel;
            button.Show(set, done ? SectionManager.Status.Completed : SectionManager.Status.Locked);
        }
        panel.TakesTouches = false;
        panel.Alpha = 0;
        return panel;
    }

    // ---- the film ----------------------------------------------------------------------------------------------

    private IEnumerator StartAnim()
    {
        GameMenuController.instance!.DestroyBanner();
        yield return Wait.Seconds(Delay);
        Node.Alpha = 1;
        isAnimating = true;
        Scale(_finished, FilmCard.Small, 1.5f);
        yield return _newSection ? SectionAnim() : SetAnim();
        Clock.Scale = 1;
        GameMenuController.instance!.openGameFromSetSectionAnim();
    }

    private IEnumerator SetAnim()
    {
        SoundManager.instance.SetAnimationSound();
        yield return Wait.Seconds(0.25f);
        Move(_next.Node, new(-sizeDelta.X / 8, 0), 1);
        _finished.ShowName();
        yield return Wait.Seconds(0.25f);
        Move(_title, new(0, 100), 0.6f);
        yield return Wait.Seconds(0.25f);
        ShowTitle(_title, _sets);
        _finished.ShowTick();
        yield return Wait.Seconds(1);

        // The next one grows over it in the end.
        _finished.Node.SiblingIndex = _next.Node.SiblingIndex;
        var side = _next.Node.LocalPosition.X;
        MoveTo(_finished.Node, new(-side, 0), 1.5f);
        MoveTo(_next.Node, default, 1.5f);
        Scale(_finished, SideScale, 1.5f);
        Scale(_next, FilmCard.Small, 1.5f);
        _finished.Node.FadeTo(0.7f, 1.5f);
        yield return Wait.Seconds(0.5f);
        ChangeGround(_sets);
        yield return Wait.Seconds(1);
        _next.ShowName();
        yield return Wait.Seconds(1);

        Scale(_next, 1, 0.7f);
        Move(_title, new(0, -400), 0.7f);
        _title.FadeTo(0, 0.5f);
        _sets.FadeTo(0, 0.3f);
        yield return Wait.Seconds(0.7f);
    }

    private IEnumerator SectionAnim()
    {
        SoundManager.instance.SectionAnimationSound();
        yield return Wait.Seconds(0.25f);
        if (_before is not null) Move(_before.Node, new(sizeDelta.X / 8, 0), 1);
        if (_after is not null) Move(_after.Node, new(-sizeDelta.X / 8, 0), 0.4f);
        _finished.ShowName();
        yield return Wait.Seconds(0.25f);
        Move(_title, new(0, 100), 1);
        yield return Wait.Seconds(0.5f);
        ShowTitle(_title, _sets);
        _finished.ShowTick();
        yield return Wait.Seconds(1.5f);

        MoveTo(_finished.Node, new(0, Rise), 1.5f);
        MoveTo(_next.Node, default, 1.5f);
        if (_before is not null) Move(_before.Node, new(0, Rise), 1.5f);
        if (_after is not null) Move(_after.Node, new(0, Rise), 1.45f);
        Move(_nextTitle, new(0, 1500), 1.5f);
        Move(_title, new(0, Rise), 1.5f);
        _title.FadeTo(0, 0.75f);
        _sets.FadeTo(0, 0.5f);
        yield return Wait.Seconds(0.5f);
        ChangeGround(_nextSets);
        yield return Wait.Seconds(0.5f);
        ShowTitle(_nextTitle, _nextSets);
        yield return Wait.Seconds(0.5f);
        _next.ShowName();
        yield return Wait.Seconds(1);

        _nextTitle.FadeTo(0, 0.15f);
        _nextSets.FadeTo(0, 0.15f);
        Scale(_next, 1, 0.7f);
        yield return Wait.Seconds(0.7f);
    }

    private static void ShowTitle(Node title, Node sets)
    {
        title.FadeTo(1, 0.3f);
        sets.FadeTo(1, 0.3f).Delay(0.3f);
    }

    /// <summary>The light of the next set, which opens.</summary>
    private void ChangeGround(Node sets)
    {
        _nextGround.FadeTo(1, 1);
        foreach (var button in sets.All<SetScript>())
            if (button.set == nextSet) button.Show(nextSet, SectionManager.Status.Current);
    }

    private static void Move(Node node, Vector2 way, float time) => MoveTo(node, node.LocalPosition + way, time);

    private static void MoveTo(Node node, Vector2 place, float time) => node.MoveLocalTo(place, time).Ease(ac);

    private static void Scale(FilmCard card, float scale, float time) => card.Node.ScaleTo(scale, time).Ease(ac);

    // ---- a touch -----------------------------------------------------------------------------------------------

    protected override void OnUpdate()
    {
        if (!Pointer.Held || !isAnimating || isScreenClicked) return;
        isScreenClicked = true;
        Clock.Scale = Hurry;
        // The next level begins before the music has sunk.
        var sounds = SoundManager.instance;
        sounds.StartRoutine(_newSection ? sounds.StopSectionAnimationSound() : sounds.StopSetAnimationSound());
    }
}
