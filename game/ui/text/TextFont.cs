/// <summary>A font by the name under which screens know it. The letters that it lacks are found in the game's other fonts.</summary>
public sealed record TextFont(string Name)
{
    public bool Bold => Name.Contains("Bold");
}
