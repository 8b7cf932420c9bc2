using Lumo;

/// <summary>
/// Mirrors what it stands on while a language that is read from the right is chosen: put it on a scene's "Canvas".
/// Texts, icons and whatever is <see cref="Node.Upright"/> stay readable by themselves.
/// </summary>
public sealed class UISwapper : Component
{
    /// <summary>The interface is mirrored: Arabic or Hebrew is chosen.</summary>
    public static bool flipGame { get => Look.RightToLeft; set => Look.RightToLeft = value; }

    /// <summary>What is mirrored; its own node if nothing else is named.</summary>
    public Node[]? flips;

    private bool _flipped;

    protected override void OnCreate()
    {
        AutoLanguage.instance.onTextChanged += Swap;
        Swap();
    }

    protected override void OnDestroy() => AutoLanguage.instance.onTextChanged -= Swap;

    private void Swap()
    {
        flipGame = BrioUtils.IsItWeirdLanguage();
        if (_flipped == flipGame) return;
        _flipped = flipGame;
        foreach (var node in flips ?? [Node]) Flipper.Flip(node);
    }
}
