using Lumo;

/// <summary>
/// The level map: a row for each section, and one for those to come. A tap on the open set plays on, one on a finished set
/// shows its picture and its levels.
/// </summary>
public sealed partial class SectionDynamicContentScroller : DynamicContentScroller
{
    public const int RowHeight = 465;

    /// <summary>The opening animation has reported its end.</summary>
    public bool animationCompleted;

    /// <summary>The map takes touches: it is neither opening nor celebrating a set.</summary>
    public bool interactionsEnabled;

    /// <summary>Keeps touches from the rows while the map takes none.</summary>
    public Node fadeImage = null!;

    public GalleryScript gallery = null!;
    public SetController setController = null!;
    public NewLevelsComingManager newLevelsComingManager = null!;

    protected override int FirstPage => PlayerPrefsManager.GetLastPlayedMode() == GameMode.HIDDEN
        ? BrioUtils.GetHiddenSetSectionIndex(ContentJson.Whole(PlayerPrefsManager.GetLastHiddenSet(), -1))
        : SectionManager.currentSectionIndex;

    protected override void Initialize()
    {
        itemCount = Games.sections!.Count + 1;
        itemHeight = RowHeight;
        // With no open section the map begins at its end.
        SectionManager.currentSectionIndex = Games.sections.Count;
        SectionManager.CalculateSections();
        newLevelsComingManager.NewLevelsComingPopup(this);
    }

    protected override void FillItem(DynamicScrollerItem item) =>
        item.OnRequestFill(item.dataIndex < Games.sections!.Count ? Games.sections[item.dataIndex] : null);

    /// <summary>The row view that shows a section, if one does.</summary>
    public SectionScrollerItem? GetSectionItemByIndex(int index) =>
        scrollerContainerItems.Find(item => item.dataIndex == index) as SectionScrollerItem;

    // ---- opening -----------------------------------------------------------------------------------------------

    protected override void OnAnimationStarted()
    {
        animationCompleted = false;
        DisableInteractions();
        foreach (var item in scrollerContainerItems) item.OnAnimationStart(OnAnimationComplete);
    }

    /// <summary>The first row to report opens the map for touches.</summary>
    private void OnAnimationComplete()
    {
        if (animationCompleted || !Live) return;
        animationCompleted = true;
        if (SectionController.setCompleted && PlayerPrefsManager.CountLevels() >= PlayerPrefsManager.GetLevel()) StartRoutine(SetCompleteAnimation());
        else EnableInteractions();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        particle.Node.Active = false;
        interactionsEnabled = false;
    }

    public void DisableInteractions() => Take(touches: false);

    public void EnableInteractions() => Take(touches: true);

    private void Take(bool touches)
    {
        interactionsEnabled = scrollEnabled = touches;
        fadeImage.Active = !touches;
    }

    // ---- taps --------------------------------------------------------------------------------------------------

    /// <summary>The set or section that the player is in: the next level.</summary>
    public void CurrentSetDotOnClick()
    {
        if (!clickEnabled) return;
        PlayerPrefsManager.SetLastPlayedMode(GameMode.NORMAL);
        MenuController.instance!.PlayButtonClicked();
    }

    /// <summary>A finished set: its picture and its story.</summary>
    public void CompletedSetOnClickFunc(LevelSet set)
    {
        if (!clickEnabled) return;
        gallery.Open(set, () => GallerySetOnClickFunc(set));
    }

    /// <summary>On from the picture to the set's levels.</summary>
    private void GallerySetOnClickFunc(LevelSet set)
    {
        if (BrioUtils.getLevelInfo(set.FirstLevel) is not [var section, ..]) return;
        Games.ParseSectionLevels(section);
        SoundManager.instance.Click();
        setController.CreateLevels(set);
    }

    /// <summary>The back key: closes what lies over the map; false if nothing does.</summary>
    public bool GoBack() => newLevelsComingManager.Close() || setController.Close() || gallery.Close();
}
