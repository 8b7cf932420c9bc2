using Lumo;

/// <summary>The view of the film between two sets, for the puzzle's canvas.</summary>
public static class Film
{
    /// <summary>Hidden until <see cref="SetSectionAnimationController.Init"/> plays it.</summary>
    public static Node Make() => new Node("SetSectionAnimation", Rect.Fill) { new SetSectionAnimationController() }
        .With(static node => node.BlocksTouches = node.Covers = true).Hidden();
}
