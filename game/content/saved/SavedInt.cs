using Brio.Tavik.Admin;
using Lumo;

/// <summary>A row in the table of saved values: a whole number, and what it reads as until it is stored.</summary>
internal sealed class SavedInt(string key, Func<int> otherwise)
{
    public SavedInt(string key, int otherwise = 0) : this(key, () => otherwise) { }

    public string Key => key;

    public int Value
    {
        get => Preferences.Has(key) ? Preferences.GetInt(key) : otherwise();
        set => BrioPrefs.SetInt(key, value, CloudValues.Contain(key));
    }

    public void Clear() => Preferences.Delete(key);

    /// <summary>How flags read: on at 1 alone.</summary>
    public bool On => Value == 1;
}
