/*
 * Carries one set's data, filled in stages while the catalogue is built: Games.ReadSet gives the
 * ids and texts, ReadSections the level range, and Paint the colours, picture, map place and
 * price. A set without a matching look keeps the defaults here, and a daily set starts with only
 * its SetID and SectionID. SectionManager later derives the Status of an ordinary set from its
 * level range and the saved level.
 */
using System.Numerics;

/// <summary>One set of levels. Colours are hexadecimal texts.</summary>
public sealed class LevelSet
{
    public string SetID = "";
    public string SectionID = "";
    public string SetName = "";
    public string SetFullName = "";
    public string firstLetter = "";

    /// <summary>Two lines.</summary>
    public string TopText = "";
    public string BottomText = "";
    public int TotalLevelCount;
    /// <summary>
    /// Counts from 1 through the sets of all sections, both ends included: sets of 5 and 8 levels
    /// get 1 to 5 and 6 to 13. Hidden sets keep 0.
    /// </summary>
    public int FirstLevel;
    public int LastLevel;
    public string HiddenGameCount = "";
    public string TotalGameCount = "";
    public string SetColor = "";
    public string TitleColor = "";
    public string RibbonColor = "";
    public string CompletedLevelBGColor = "";
    public string CompletedLevelLetterColor = "";
    public string CompletedLevelNumberColor = "";
    public string NotCompletedLevelBGColor = "";
    public string NotCompletedLevelLetterColor = "";
    public string NotCompletedLevelNumberColor = "";
    public string SelectedLevelBGColor = "";
    public string SelectedLevelLetterColor = "";
    public string SelectedLevelNumberColor = "";
    public string InGameLetterColor = "";
    public string InGameCircleColor = "";
    public string InGameSelectedLetterColor = "";
    public string InGameSelectedLetterBGColor = "";
    public string InGameHeaderColor = "";
    public string InGameHintColor = "";
    public string InGameRibbonColor = "";
    public string InGameTileColor = "";

    /// <summary>The picture behind its levels.</summary>
    public string bgImage = "";

    /// <summary>Its place on the section's map.</summary>
    public Vector3 pos;
    public int Price;
    public SectionManager.Status Status;

    /// <summary>Empty until <see cref="Games.ParseSectionLevels"/> has read the section's file.</summary>
    public List<Level> levels = [];
}
