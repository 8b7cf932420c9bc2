/// <summary>What the level that was finished last has finished with it.</summary>
public enum EndType
{
    Level,
    Set,
    Section,
    Hidden,
}
