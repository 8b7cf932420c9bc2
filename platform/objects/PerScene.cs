namespace Lumo;

/// <summary>A component of which each scene has one: it is made when the scene first asks for it, and goes with the scene.</summary>
public abstract class PerScene<T> : Component where T : PerScene<T>, new()
{
    private static T? _instance;

    public static T instance
    {
        get
        {
            if (_instance is { Destroyed: false }) return _instance;
            _instance = new T();
            var node = new Node(typeof(T).Name) { _instance };
            Scenes.Root?.Add(node);
            return _instance;
        }
    }

    // A scene may also place its own.
    protected override void OnCreate() => _instance = (T)this;
}
