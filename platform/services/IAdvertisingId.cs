namespace Lumo;

/// <summary>The id that the device gives to advertisers.</summary>
public interface IAdvertisingId
{
    /// <summary>Answers with the id, whether it may be used and an error text. Nothing is told when the player limits tracking.</summary>
    void Get(Action<string, bool, string> answer);
}
