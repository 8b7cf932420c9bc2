/// <summary>How hard the first levels were for the player; it is stored as a number.</summary>
public enum UserDifficultySegmentation
{
    NONE, EASY, HARD, INVALID, INPROGRESS,
}
