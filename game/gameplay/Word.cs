using System.Numerics;
using Lumo;

/// <summary>One word of a level that the player looks for.</summary>
public sealed class Word
{
    /// <summary>This level's bonus word: its cells carry stars.</summary>
    public bool bonus;

    /// <summary>The level file calls it a bonus word, whatever became of it.</summary>
    public bool rawBonus;

    public bool stroke = true;

    public bool found;

    public string word = "";

    public Orientation orientation;

    /// <summary>Column of the first letter.</summary>
    public int X;

    /// <summary>Row of the first letter.</summary>
    public int Y;

    public int length;

    public Vector3[] positions = [];

    /// <summary>The objects of its cells, in the order of the letters.</summary>
    public Node?[] letters = [];

    /// <summary>The clue.</summary>
    public string rawQuestionData = "";

    /// <summary>The clue's id, or -1.</summary>
    public int questionId;

    /// <summary>The clue's difficulty, or -1.</summary>
    public int questionDifficulty;
}
