/*
 * Builds the node tree of a level's scene: the controllers, then the canvas with board, wheel and
 * HUD, then the menu's canvas. Build resolves the level before anything else, and MakeBoard and
 * MakeWheel return branches that it hangs under the canvas. Once those stand in the tree, it looks
 * up their nodes by path, hands them to the HUD, and adds butterflies to levels that are not
 * daily.
 */
using Lumo;
using v2Gameplay;
using Zelta;

/// <summary>The scene "GameNew": one level, from its landscape up to what stands in front of it.</summary>
public static class GameScene
{
    public const string Name = "GameNew";

    public static void Build(Node scene)
    {
        // The level's colours are those of everything below.
        GameController.Resolve();
        scene.Add(new Node("BannerRoom") { new BrioCanvasScaler() });
        // Made ahead of the tree because the controller stands under "Game" while its background
        // stands under "Canvas", and both must belong to the same instance.
        var controller = new GameController
        {
            background = new(GameController.Background, Fit.Cover) { Mirrors = true, Ground = new(Look.Set.Top, Look.Set.Bottom) },
        };
        scene.Add(new Node("Game")
        {
            controller, new WordController(), new SaveLoad(), new Writer(), new ExtraWordController(), new RemoteClasses(), new WordLogger(),
        });
        scene.Add(new Node("Goals") { new DailyQuestGameManager(), new WeeklyEventGameManager() });
        scene.Add(new Node("Oysters") { new OysterController() });
        scene.Add(new Node("Canvas", Rect.Fill)
        {
            new UISwapper(),
            new Node("Background", Rect.Fill) { controller.background },
            GameHud.MakeTint(),
            MakeBoard(),
            new Node("Preview", Rect.Between(0.5f, 0.4416f, 0.5f, 0.4416f)) { new PreviewController() },
            MakeWheel(),
            new Node("Enviroment", Rect.Fill) { new GameHud().Out(out var hud) },
        });
        scene.Add(new Node("MenuCanvas", Rect.Fill)
        {
            new UISwapper(), PopupHolder.Make("Panel", static () => GameMenuController.instance!.FadePanelOnClick()),
        });
        hud.objects.environment = hud.Node;
        // Both card nodes exist whatever the level, hidden at first; the mode only decides which
        // of them the HUD gets.
        var cards = GameController.game!.mode == GameMode.DAILY ? "DailyQuestionController" : "QuestionController";
        // These paths repeat the node names given in MakeBoard and MakeWheel, so a node renamed
        // there must be renamed here too; the compiler won't notice a mismatch.
        hud.objects.gameplayZelta = scene.Find("Canvas/Level/" + cards);
        hud.objects.board = scene.Find("Canvas/Level/Board");
        hud.objects.wheel = scene.Find("Canvas/Wheels/Wheel");
        if (!GameController.daily && !GameController.dailyMeta) controller.butterflyController = AddButterflies(scene, hud.objects.butterflyReward!);
    }

    private static ButterflyController AddButterflies(Node scene, ButterflyRewardController reward)
    {
        var butterflies = new ButterflyController
        {
            butterflyCardHolder = new("ButterflyHolder", Rect.At(14, 35, 62, 62)), butterflyRewardController = reward,
        };
        // The holder lies among the question cards while its controller gets a node of its own, so
        // the canvas must already be in the scene.
        scene.Find("Canvas/Level/QuestionController")!.Add(butterflies.butterflyCardHolder);
        scene.Add(new Node("Butterflies") { butterflies });
        return butterflies;
    }

    private static Node MakeBoard()
    {
        var board = new v2Gameplay.BoardController();
        // The tracker is created here but placed on the "Tracker" node below, so the cards and the
        // tree share one instance.
        var cards = new QuestionManager { levelTracker = new ZeltaLevelTracker() };
        board.questionController = cards;
        board.dailyQuestionController = new DailyQuestionManager();
        var stack = Rect.OnScreenTop(30, 131, QuestionCard.Width, QuestionCard.Height);
        return new Node("Level", Rect.Fill)
        {
            new Node("Board", Rect.Between(0.03f, v2Gameplay.BoardController.LowerEdge, 0.97f, v2Gameplay.BoardController.UpperEdge))
            {
                board, new BoardAnimations(),
            },
            new Node("QuestionController", stack) { cards }.Hidden(),
            new Node("DailyQuestionController", stack) { board.dailyQuestionController }.Hidden(),
            new Node("Tracker") { cards.levelTracker },
        };
    }

    private static Node MakeWheel()
    {
        // One wheel serves both the input initializer and its own node.
        var wheel = new v2Gameplay.WheelController();
        return new Node("Wheels", Rect.Fill)
        {
            new InputModuleInitializer { wheelController = wheel },
            new Node("Wheel", Rect.Fill) { wheel, new TouchController() }.With(static node => node.Upright = true),
        };
    }
}
