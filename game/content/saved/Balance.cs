using Brio.Tavik.GameData;

/// <summary>One of the player's currencies: what is held, and the changes that the level server has not confirmed yet.</summary>
internal sealed class Balance(string name, SavedInt held, SavedInt unconfirmed)
{
    public SavedInt Held => held;

    public SavedInt Unconfirmed => unconfirmed;

    public void Increase(string mode, int amount, string reason, bool requireLogging, bool onlyLog)
    {
        if (!onlyLog) Change(amount);
        if (requireLogging || onlyLog) Log(mode, amount, reason);
    }

    public void Decrease(string mode, int amount, string reason, bool requireLogging)
    {
        Change(-amount);
        if (requireLogging) Log(mode, -amount, reason);
    }

    /// <summary>Notes a change that the server doesn't know yet, and tries to send it.</summary>
    public void AddUnconfirmed(int value)
    {
        unconfirmed.Value = Sum(unconfirmed.Value, value);
        RequestManager.instance.LogRequest();
    }

    /// <summary>Takes over the server's balance, with what it doesn't know yet on top.</summary>
    public void Commit(int server)
    {
        held.Value = Sum(server, unconfirmed.Value);
        unconfirmed.Value = 0;
    }

    private void Change(int amount)
    {
        held.Value = Sum(held.Value, amount);
        AddUnconfirmed(amount);
    }

    /// <summary>Links and servers may name any number: riches never turn into debts.</summary>
    private static int Sum(int one, int other) => (int)Math.Clamp((long)one + other, int.MinValue, int.MaxValue);

    private void Log(string mode, int value, string reason) => Analytics.LogGameCurrencyChangeEvent(mode, name, value, reason);
}
