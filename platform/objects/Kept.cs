namespace Lumo;

/// <summary>A component of which there is one, for the whole run: it is made when it is first asked for and outlives every scene.</summary>
public abstract class Kept<T> : Component where T : Kept<T>, new()
{
    private static T? _instance;

    public static T instance
    {
        get
        {
            if (_instance is not null) return _instance;
            _instance = new T();
            Stage.Keep(new Node(typeof(T).Name) { _instance });
            return _instance;
        }
    }
}
