using System.Collections;
using Brio.Tavik.Admin;
using Brio.Tavik.Core.Internal;
using Lumo;
using v2Gameplay;

/// <summary>
/// Opens the first level of every set and keeps a picture of it in "screenshots" in the data folder. Each level is opened as
/// one that is played again, so nothing is explained or offered in it, and the player's progress is never touched.
/// </summary>
public sealed class BGScreenshooter : Kept<BGScreenshooter>
{
    /// <summary>Game seconds in a level before its picture: everything has slid in by then, and the back key is heard.</summary>
    private const float SettleTime = 3.2f;

    /// <summary>It runs once in a run of the program.</summary>
    public static bool started { get; private set; }

    public static bool IsRunning { get; private set; }

    /// <summary>Saves the next picture under a path.</summary>
    public Action<string> SavePicture = static path => Window.Current?.SavePicture(path);

    public void Run()
    {
        if (started || DataFolder.File("screenshots") is not { } folder) return;
        Directory.CreateDirectory(folder);
        started = IsRunning = true;
        StartRoutine(PhotographSets(folder));
    }

    private IEnumerator PhotographSets(string folder)
    {
        ShowAdminButton(false);
        yield return Wait.Seconds(3);
        foreach (var (section, set) in Games.sections!.SelectMany(static section => section.sets.Select(set => (section, set))).ToArray())
        {
            while (MenuController.instance is not { HasStarted: true, animating: false })
            {
                GameMenuController.instance?.onBackClicked();
                yield return Wait.Seconds(2);
            }
            GameController.HandOver(set.FirstLevel);
            MenuController.instance.GoToGameScreen();
            yield return Wait.Until(static () => GameController.instance is not null);
            yield return GameController.instance!.background.Load();
            yield return Wait.Seconds(SettleTime);
            SavePicture(Path.Combine(folder, FileName(section.BGName + set.SetName)));
            yield return Wait.Seconds(0.5f);
        }
        GameMenuController.instance?.onBackClicked();
        ShowAdminButton(true);
        IsRunning = false;
    }

    /// <summary>It floats over everything, and would be in every picture.</summary>
    private static void ShowAdminButton(bool shown)
    {
        if (SuperUser.IsActive()) UIElements.AdminPanelButton.Active = shown;
    }

    private static string FileName(string name) => string.Concat(name.Select(static c => char.IsLetterOrDigit(c) ? c : '_')) + ".png";
}
