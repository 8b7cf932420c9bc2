using Brio.Tavik.Tools;
using Lumo;

namespace Brio.Tavik.Admin;

/// <summary>A row in the list of what the cloud save carries: a stored whole number or text.</summary>
/// <param name="otherwise">What it is until it is stored; a number or a text, as the value.</param>
public sealed class CloudValue(string key, Func<object> otherwise)
{
    public CloudValue(string key, object otherwise) : this(key, () => otherwise) { }

    public string Key => key;

    public bool IsNumber => otherwise() is int;

    /// <summary>For the level server, this number counts the changes of that balance.</summary>
    public string? CountsChangesOf { get; init; }

    /// <summary>It never falls: of two computers, the one with the higher number is right.</summary>
    public bool OnlyRises { get; init; }

    private bool CanBeNegative => CountsChangesOf is not null || otherwise() is < 0;

    public int Number => Preferences.GetInt(key, (int)otherwise());

    public string Text => Preferences.GetString(key, (string)otherwise());

    /// <summary>The value in a cloud save; null if there is none, or one of another kind.</summary>
    public object? In(Dictionary<string, JsonObject> cloud) => cloud.GetValueOrDefault(key).Value switch
    {
        long number when IsNumber && (int)number == number && (number >= 0 || CanBeNegative) => (int)number,
        string text when !IsNumber => text,
        _ => null,
    };
}
