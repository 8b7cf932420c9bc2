using Brio.Tavik.Admin;
using Brio.Tavik.Core;
using Brio.Tavik.Core.Internal;
using Lumo;

/// <summary>What the game is made of: its scenes and the steps of its start. The window and the tests both begin here.</summary>
public static class Launch
{
    /// <summary>Starts the game on the stage; from here on it lives by <see cref="Stage.Frame"/>.</summary>
    public static void Start()
    {
        // The first scene is the one that opens.
        Scenes.Add(LoaderScene.Name, LoaderScene.Build);
        Scenes.Add(MenuScene.Name, MenuScene.Build);
        Scenes.Add(GameScene.Name, GameScene.Build);
        Scenes.Add(LevelEditorScript.SceneName, LevelEditorScript.Build);

        BrioPrefs.Progress = new SavedProgress();
        LocalStore.Text = static key => AutoLanguage.dict.GetValueOrDefault(key, key);
        LocalStore.Goods = ProductNames.Of;
        UIElements.ClickSound = static () => SoundManager.instance.Click();
        StorePage.Shipped = TavikData.Instance.StorePage;
        InviteLink.Address = TavikData.Instance.InviteLink;
        LocalAds.Language = PlayerPrefsManager.GetLang;
        // The club is advertised as a way to play without ads.
        LocalAds.MayAdvertise = static name => name != "club" || !UserData.HasNoAds();

        Stage.Start(LoaderScene.Name, Initializer.SplashInitializeSystems, Initializer.EarlyInitializeSystems, Initializer.LateInitializeSystems);

        // What was bought is settled while the loader is seen.
        _ = TavikIAPInit.instance;
    }
}
