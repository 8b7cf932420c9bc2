namespace Lumo;

/// <summary>Tells the player's country from the internet address.</summary>
public interface ICountryLookup
{
    /// <summary>An answer counts only if its status is "success". The time is the service's clock: a date in its 64-bit binary form, and the seconds that the player's zone is ahead of UTC.</summary>
    sealed record Reply(string Status, string CountryCode = "", string Region = "", string CurrentTime = "", int Offset = 0);

    void Lookup(float timeoutSeconds, Action<Reply> answer);
}
