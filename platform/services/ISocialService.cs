namespace Lumo;

/// <summary>The social network: events, login and the player's name and picture.</summary>
public interface ISocialService
{
    bool IsInitialized { get; }

    bool IsLoggedIn { get; }

    /// <summary>Starts the service. It tells true when it covers the game and false when the game is seen again.</summary>
    void Init(Action done, Action<bool> hidden);

    void Activate();

    void Log(string name);

    /// <summary>Answers whether the player is logged in, and the player's id there.</summary>
    void Login(IReadOnlyList<string> permissions, Action<bool, string> answer);

    void Logout();

    /// <summary>Answers a query such as "me?fields=name" with JSON text, or none when it failed.</summary>
    void Query(string query, Action<string?> answer);
}
