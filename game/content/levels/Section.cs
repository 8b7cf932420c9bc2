/// <summary>One section of the level map. Colours are hexadecimal texts.</summary>
public sealed class Section
{
    /// <summary>Also names the section's level file.</summary>
    public string SectionID = "";
    public string Title = "";

    /// <summary>The title with its letters set apart.</summary>
    public string TitleSpaced = "";
    public int TotalLevelCount;
    public int FirstLevel;
    public int LastLevel;
    public SectionManager.Status Status;
    public string FirstSetColor = "";
    public string BGName = "";
    public string MapName = "";
    public string TitleColor = "";
    public string KeyColor = "";
    public string BGCoverColorCurrent = "";
    public string TextColor = "";
    public string SetTitleColor = "";
    public string MapColor = "";
    public string BGCoverColorHidden = "";
    public string BGCoverColor = "";
    public string BGCoverColorHiddenLocked = "";
    public string MapLockedColor = "";
    public string HiddenMapLockedColor = "";
    public string TitleBGColor = "";
    public List<LevelSet> sets = [];
    public List<LevelSet> hiddensets = [];
}
