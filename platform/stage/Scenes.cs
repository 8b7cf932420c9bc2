namespace Lumo;

/// <summary>The program's scenes: built by code, loaded by name or number. The next one is built after the old one is gone.</summary>
public static class Scenes
{
    private static readonly List<(string Name, Action<Node> Build)> Known = [];
    private static SceneLoad? _next;

    /// <summary>After a scene's objects exist, before their first frame.</summary>
    public static event Action<string>? Loaded;

    /// <summary>After a scene's objects are gone, before the next one's are created.</summary>
    public static event Action<string>? Unloaded;

    /// <summary>From the old scene (empty at the start) to the new one, after <see cref="Loaded"/>.</summary>
    public static event Action<string, string>? ActiveChanged;

    /// <summary>The running scene's name; empty before the first.</summary>
    public static string Active { get; private set; } = "";

    public static int ActiveIndex => Known.FindIndex(scene => scene.Name == Active);

    /// <summary>The node under which the running scene's top objects stand.</summary>
    public static Node? Root { get; private set; }

    /// <summary>Adds a scene; its number is the order of adding. The builder puts its top objects under the given node.</summary>
    public static void Add(string name, Action<Node> build) => Known.Add((name, build));

    /// <summary>Loads a scene before the next frame.</summary>
    public static void Load(string name) => LoadLater(name);

    public static void Load(int index) => LoadLater(Known[index].Name);

    /// <summary>Loads a scene once its handle allows it, at the next frame's start at the earliest.</summary>
    public static SceneLoad LoadLater(string name)
    {
        if (Known.All(scene => scene.Name != name)) throw new ArgumentException($"There is no scene {name}");
        return _next = new SceneLoad(name);
    }

    internal static void LoadWaiting()
    {
        if (_next is not { Allowed: true } next) return;
        _next = null;
        Run(next);
    }

    private static void Run(SceneLoad load)
    {
        var old = Active;
        if (Root is not null)
        {
            Root.DestroyNow();
            Root = null;
            Stage.Guard("Scene unloaded", () => Unloaded?.Invoke(old));
            Stage.Guard("Scene unloaded", static () => Stage.BottomRoom = 0);
        }
        Active = load.Name;
        Root = new Node(load.Name, Rect.Fill);
        // Built while asleep, so that a scene's objects are all there when the first of them is created.
        Stage.Guard($"Scene {load.Name}", () => Known.Find(scene => scene.Name == load.Name).Build(Root));
        Stage.SceneHolder.Add(Root);
        load.Done = true;
        Stage.Guard("Scene loaded", () => Loaded?.Invoke(Active));
        Stage.Guard("Scene changed", () => ActiveChanged?.Invoke(old, Active));
    }
}
