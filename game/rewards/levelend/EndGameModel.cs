using Lumo;

namespace codesubmodule;

/// <summary>What the end-of-level screen shows and does. The level's end fills it; pictures are resource paths.</summary>
public sealed class EndGameModel
{
    /// <summary>The landscape of the level's set, and of the one that the bar counts.</summary>
    public string backgroundSprite = "", countedSetSprite = "";

    /// <summary>The landscapes of all sets of the section.</summary>
    public string[] cardImages = [];

    public BrioButton? settingsBrioButton;

    /// <summary>How many sets the section has, and which of them, from 0 on, is played.</summary>
    public int totalSection, currentSetIndex;

    /// <summary>The set's first and last level.</summary>
    public int setStartLevel, bgGiftLevel;

    /// <summary>The level of the next gift, and how many levels the bar to it spans.</summary>
    public int coinGiftLevel, barLength;

    /// <summary>The level that the bars count. If another one was played again, it is the player's next, and the bars stand still before it.</summary>
    public int completedLevel;

    public bool playedAgain;

    /// <summary>Goes on to the next level; false: the player stays, and so does the screen.</summary>
    public Func<bool>? nextLevelButtonClickFunc;

    public Action? rocketButtonOnClick;

    /// <summary>Move the coin counter and the settings' button out of the way and back.</summary>
    public Action? hideShopAction, hideSettingAction, openShopAction, openSettingsAction;

    public Action? hideButterflyRewardUI, checkButterflyRewardHolderShouldBeSeen, butterflyButtonEnable;

    public Action? setEndGameMusicVolume;

    /// <summary>The gift that this level has reached, paid already; empty for any other level, and for one that is solved again.</summary>
    public List<(ItemType Type, int Amount)> giftPrizes = [];

    public Action? endGameSound, endGameBGSound, endGameCoinSound, endGameButtonShineSound, coinGainSound, endGameBGClaimSound, buttonEntrySound;

    /// <summary>Where the gift's coins fly.</summary>
    public Node? gemTarget;

    /// <summary>Rockets can be bought here.</summary>
    public bool rocketHolderControl;

    public string allProgressCountText = "", levelText = "", setName = "", congratulationsText = "";
    public string levelCompletedText = "", voyageText = "", claimText = "";
    public string collectionHederText = "", bgTitleText = "", bgTitleLocationText = "", bgTitleInfoText = "";
}
