namespace Lumo;

/// <summary>Saved games that follow the player to other devices.</summary>
public interface ICloudSaves
{
    /// <summary>How a request ended; its name goes into the log.</summary>
    enum Status { Success, Timeout, InternalError, AuthenticationError, BadInput }

    bool IsSupported { get; }

    bool IsSignedIn { get; }

    void SignIn(Action<bool> answer);

    /// <summary>Opens a saved game, a new one too.</summary>
    void Open(string name, Action<Status, ICloudSave?> answer);
}
