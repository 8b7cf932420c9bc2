using Brio.Tavik.Admin;
using Lumo;

/// <summary>A row in the table of saved values: a text, and what it reads as until it is stored.</summary>
internal sealed class SavedText(string key, string otherwise = "")
{
    public string Value
    {
        get => Preferences.GetString(key, otherwise);
        set => BrioPrefs.SetString(key, value, CloudValues.Contain(key));
    }

    public string Key => key;

    /// <summary>The parts of a list in which each is followed by a bar; read back, an empty one stands at the end.</summary>
    public IEnumerable<string> Barred
    {
        get => Value.Split('|');
        set => Value = string.Concat(value.Select(static part => part + "|"));
    }

    /// <summary>The parts of a list; an empty text is an empty list.</summary>
    public string[] List => Value is { Length: > 0 } text ? text.Split(',') : [];

    /// <summary>Adds a part to a list that lacks it.</summary>
    public void AddToList(string part)
    {
        if (!List.Contains(part)) Value = Value.Length == 0 ? part : $"{Value},{part}";
    }

    public void Delete() => Preferences.Delete(key);
}
