using Brio.Tavik.GameData;
using Lumo;

namespace v2Gameplay;

/// <summary>The hammer: one strike shows any letter that the player chooses.</summary>
public sealed class MegaHintController : Component
{
    public static MegaHintController? instance;

    /// <summary>The hammer has no button below this level, unless it has been explained.</summary>
    public static int firstLevel = 25;

    protected override void OnCreate() => instance = this;

    /// <summary>What a strike costs without a hammer.</summary>
    public static int GetHintPrice() => RemoteConfigManager.GetIntValue("hammerhint_price", 0);

    /// <summary>Lets the player choose a cell, if there is one to strike.</summary>
    public void openLetterSelect() { }

    /// <summary>The choice is over.</summary>
    public void closeLetterSelect() { }

    /// <summary>Strikes a cell.</summary>
    public void UseBallonHint(Node cell) { }
}
