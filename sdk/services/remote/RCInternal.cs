using System.Reflection;
using Brio.Tavik.Tools;

namespace Brio.Tavik.GameData;

/// <summary>A remote key as an object: it is read with a neutral default, or handed to <see cref="RemoteConfigManager"/> in place of its text.</summary>
public class RCInternal(string value, bool isUsed)
{
    private readonly string _value = value;
    private readonly bool _isUsed = isUsed;

    public static implicit operator string(RCInternal key) => key.ToString();

    public bool IsUsed() => _isUsed;

    public bool GetBoolValue() => RemoteConfigManager.GetBoolValue(this, false);

    public int GetIntValue() => RemoteConfigManager.GetIntValue(this, 0);

    public float GetFloatValue() => RemoteConfigManager.GetFloatValue(this, 0);

    public string? GetStringValue() => RemoteConfigManager.GetStringValue(this, null);

    public JsonObject[]? GetJsonArray() => RemoteConfigManager.GetJsonArray(this, null);

    public T[]? GetJsonArray<T>() => RemoteConfigManager.GetJsonArray<T>(this, null);

    public Dictionary<string, JsonObject>? GetJsonDictionary() => RemoteConfigManager.GetJsonDictionary(this, null);

    public Dictionary<string, T>? GetJsonDictionary<T>() => RemoteConfigManager.GetJsonDictionary<T>(this, null);

    public T? GetJsonClass<T>(BindingFlags flags = TavikJson.BINDING_FLAGS) => RemoteConfigManager.GetJsonClass<T>(this, default, flags);

    public override string ToString() => _value;
}
