using Boardless;
using Brio.Tavik.GameData;
using BrioBase;
using codesubmodule;
using Lumo;
using v2Gameplay;

/// <summary>
/// What stands round the puzzle: the bar above it, the boosters beside the wheel and the praise over it, with everything
/// that runs them. The scene puts it over the board and the wheel, and enters those in <see cref="objects"/>.
/// </summary>
public sealed class GameHud : Component
{
    /// <summary>Game seconds until the first button comes in, and from one to the next.</summary>
    private const float FirstEntrance = 0.2f, NextEntrance = 0.06f;

    /// <summary>The bar's arrangements: where the way back, the settings, the coins and the title begin, and how wide the title is.</summary>
    private static readonly (float Back, float Menu, float Coins, float Title, float TitleWidth)[] Bars =
        [(24, 108, 511, 250, 250), (24, 654, 108, 333, 311), (24, 654, 427, 106, 311)];

    private const float CoinsWidth = 215;

    public readonly GameplayComponentHolder holder = new();
    public readonly ObjectHolder objects = new();

    private readonly GameMenuController _menu = new();
    private int _entrances;

    protected override void OnBuild()
    {
        foreach (var part in new Component[]
                 {
                     holder, objects, _menu, new BackButtonController(), new GameplaySettingsPopupHelper(), new AnimController(), new GameAnimController(),
                     new MegaHintController(), new MainTutorialController(), new GameAdminPanel(),
                 })
            Node.Add(part);
        AddBoosters();
        AddRewards();
        Node.Add(new Node("EndGame", Rect.Fill) { new EndGameDPController().Out(out holder.endgame) }.Hidden());
        // What follows stays in sight at the end of the level.
        AddBar();
        DailyHud.AddTo(this);
        AddFreeRockets();
        AddPraise();
        objects.hintFadePanel = new Node("HintFadePanel", Rect.Fill) { new FadePanel() }.With(static node => node.Layer = DrawOrder.Dim).Hidden();
        Node.Add(objects.hintFadePanel);
        Node.Add(Film.Make());
        _menu.sectionAnimPanel = Node.GetInChildren<SetSectionAnimationController>()!;
    }

    /// <summary>Darkens the top of the landscape, so that white texts stand out from every one. It lies below the clue cards.</summary>
    /// <param name="set">The landscape's colours; null for those of the level.</param>
    public static Node MakeTint(Palette? set = null)
    {
        var colour = (set ?? Look.Set).Header;
        return new("Tint", Rect.Top(170)) { new Shape(new Fill(colour.Faded(0.84f), colour.Faded(0)) { Middle = colour.Faded(0.62f) }) };
    }

    private void AddBar()
    {
        holder.backButton = new(Look.Glass, _menu.onBackClicked) { LineIcon = "back" };
        holder.menuButton = new(Look.Glass, _menu.OnMenuClicked) { LineIcon = "gear" };
        // Remote values choose the arrangement; an unknown one shows no bar at all.
        var variant = RC.gameplay_menu_variant.GetIntValue();
        var known = variant >= 0 && variant < Bars.Length;
        var bar = Bars[known ? variant : 0];
        Add(bar.Back, holder.backButton, new("Back", Rect.OnScreenTop(bar.Back, 16, 72, 72)) { holder.backButton });
        Add(bar.Menu, holder.menuButton, new("Menu", Rect.OnScreenTop(bar.Menu, 16, 72, 72)) { holder.menuButton });
        Node.Add(new Node("LevelTitle", Rect.OnScreenTop(bar.Title, 14, bar.TitleWidth, 76)) { holder.levelTitle }.With(node => node.Active = known));
        Node.Add(new Node("Package", Rect.OnScreenTop(bar.Title, 14, bar.TitleWidth, 76)) { (objects.butterflyReward = new()) });
        objects.butterflyRewardArea = objects.butterflyReward.Area;
        var place = Rect.OnScreenTop(bar.Coins, 20, CoinsWidth, ShopButton.Height).PivotedAt(IsNear(bar.Coins) ? 0 : 1, 0.5f);
        var coins = ShopButton.Make(place, _menu.onShopClicked, out holder.shopButton);
        Add(bar.Coins, holder.shopButton, coins);

        void Add(float x, BrioButton button, Node node)
        {
            AddSliding(IsNear(x) ? Direction.Left : Direction.Right, button, node);
            node.Active = known;
        }

        static bool IsNear(float x) => x < Rect.Design.X / 2;
    }

    private void AddFreeRockets() => Node.Add(new Node("FreeRockets", Rect.OnScreenTop(0, 0, 750, 100))
    {
        new Node("Badge", new(new(0, 1), new(0, 1), new(0, 1), default, new(160, 64))) { new InfiniteRockets() }.Hidden().Out(out objects.infiniteRocket),
    });

    private void AddBoosters()
    {
        var shuffle = new BrioButton(Look.OnScene, static () => v2Gameplay.WheelController.instance!.shuffle())
        {
            LineIcon = "shuffle", disableAvoidMulticlick = true,
        };
        var place = LevelPlaces.Shuffle;
        objects.newShuffleButton = new Node("Shuffle", place) { shuffle, ShineEffect.Over(place.SizeDelta.X * Look.SquareRadius).Hidden() };
        AddSliding(Direction.Left, shuffle, objects.newShuffleButton);
        AddSolvedClues();
        AddSliding(Direction.Left, holder.eventInGameButton, new Node("Event", LevelPlaces.EventRing) { holder.eventInGameButton }.Hidden());
        holder.hippoButton = new() { Click = static () => ExtraWordController.instance!.toggleExtraWords() };
        AddSliding(Direction.Left, holder.hippoButton, new Node("WordBank", LevelPlaces.WordBank) { holder.hippoButton }.Hidden());
        holder.rocketButton = new();
        holder.hammerButton = new(_menu.onMegaHintClicked);
        holder.hintButton = new(_menu.onHintClicked);
        var rockets = Booster.Make("Rocket", LevelPlaces.Rocket, "rocket", 64, holder.rocketButton);
        rockets.Add(new Node("RocketHolder", Rect.Fill) { new RocketController(holder.rocketButton) });
        holder.rocketButton.currencyHolder!.SetAsLastSibling();
        AddSliding(Direction.Right, holder.rocketButton, rockets.Hidden());
        holder.rocketButton.slideAnimator!.playOnStart = false;
        AddSliding(Direction.Right, holder.hammerButton, Booster.Make("Hammer", LevelPlaces.Hammer, "hammer", 60, holder.hammerButton));
        AddSliding(Direction.Right, holder.hintButton, Booster.Make("Hint", LevelPlaces.Hint, "light-bulb", 74, holder.hintButton));
        holder.hintButton.Node.Add(new VideoHintController());
    }

    private void AddRewards()
    {
        var (ring, offer) = (new BonusWordButtonController(), new IngameRewardedCoinController());
        objects.bonusWordButton = new Node("BonusWords", LevelPlaces.BonusRing) { ring }.Hidden();
        AddSliding(Direction.Left, ring.button, objects.bonusWordButton);
        holder.rewardedButton = offer.button;
        AddSliding(Direction.Right, offer.button, new Node("FreeGift", LevelPlaces.FreeGift) { offer }.Hidden());
        offer.button.slideAnimator!.playOnStart = false;
    }

    private void AddSolvedClues()
    {
        var button = new BrioButton(Look.OnScene) { Icon = "open-book" };
        var viewer = new QuestionViewerController(button);
        button.Click = viewer.InitQuestionViewer;
        Node.Add(viewer);
        objects.questionViewerButton = new Node("SolvedClues", LevelPlaces.SolvedClues) { button };
        AddSliding(Direction.Left, button, objects.questionViewerButton.Hidden());
    }

    private void AddPraise()
    {
        // Over the preview, and over the middle of the board that is about to go.
        Node.Add(new Node("LongWordRibbon", Rect.OnScreen(125, 690, 500, 100)) { holder.longWordRibbon }.Hidden());
        Node.Add(new Node("EndGameRibbon", Rect.OnScreen(55, 440, 640, 100)) { holder.endGameRibbon }.Hidden());
    }

    /// <summary>Adds a button that comes in from a side and leaves there.</summary>
    public void AddSliding(Direction side, BrioButton button, Node node)
    {
        // The way is measured on the screen, where everything is mirrored for some languages.
        if (BrioUtils.IsItWeirdLanguage()) side = side == Direction.Left ? Direction.Right : Direction.Left;
        node.Add(button.slideAnimator = new()
        {
            direction = side, waitsOffScreen = true, playOnStart = true, prependInterval = FirstEntrance + NextEntrance * _entrances++,
        });
        if (node.AnchorMax.Y == 0) node.Add(new WheelNeighbour());
        Node.Add(node);
    }
}
