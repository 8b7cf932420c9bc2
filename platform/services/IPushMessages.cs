namespace Lumo;

/// <summary>Messages that a server sends to the players.</summary>
public interface IPushMessages
{
    /// <param name="NotificationOpened">The player has opened it from a notification.</param>
    sealed record Message(string From, bool NotificationOpened, IReadOnlyDictionary<string, string> Data);

    bool IsAvailable { get; }

    /// <summary>Registers this device; a token of null says that this has failed.</summary>
    void Start(Action<string?> tokenReceived, Action<Message?> messageReceived);

    void Subscribe(string topic);
}
