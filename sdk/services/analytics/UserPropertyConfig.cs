using Brio.Tavik.Tools;

namespace Brio.Tavik.GameData.Internal;

/// <summary>What is done with a property of the player, as the remote values say.</summary>
[JsonSerializable]
public sealed class UserPropertyConfig
{
    /// <summary>It is set at the analytics service too.</summary>
    public bool isProperty;

    /// <summary>A change is an event of its own.</summary>
    public bool logChanges;

    /// <summary>Names and patterns of the events that carry it.</summary>
    public string[] targetEvents = [];
}
