using Brio.Tavik.Admin;
using Lumo;

/// <summary>A row in the table of saved values: a whole number, what it reads as until it is stored, and whether the cloud save carries it.</summary>
internal sealed class SavedInt(string key, Func<int> otherwise, bool cloud = false)
{
    public SavedInt(string key, int otherwise = 0, bool cloud = false) : this(key, () => otherwise, cloud) { }

    public string Key => key;

    public int Value
    {
        get => Preferences.Has(key) ? Preferences.GetInt(key) : otherwise();
        set => BrioPrefs.SetInt(key, value, cloud);
    }

    /// <summary>How flags read: on at 1 alone.</summary>
    public bool On => Value == 1;
}
