using Brio.Tavik.GameData;
using Brio.Tavik.Tools;
using Lumo;
using Zelta;

/// <summary>
/// The remote values that features read as records. They begin with the values below, so that the game plays without any
/// network, and follow the remote ones when this is made and once more after the run's first fetch. A record is always
/// replaced whole: read it when you need it and keep none.
/// </summary>
public sealed class RemoteClasses : Component
{
    private static RemoteClasses? _instance;

    /// <summary>The running scene's; before any scene has one, one that stands alone.</summary>
    public static RemoteClasses instance => _instance ?? new RemoteClasses().Begin();

    public ConnectionManagerParameters connectionManagerParameters = new();

    public ButterflyParameters butterflyParameters = new()
    {
        maxRewardTimeT1 = 200, minRewardTimeT1 = 100, maxRewardTimeT2 = 250, minRewardTimeT2 = 180,
    };

    public GoldenButterflyParameters goldenButterflyParameters = new()
    {
        creationChancePercent = 40, maxHintReward = 1, maxHammerReward = 1,
        maxRewardTimeT1 = 200, minRewardTimeT1 = 100, maxRewardTimeT2 = 250, minRewardTimeT2 = 180,
    };

    public InviteFriendParameters inviteFriendParameters = new();

    public ProBonusConversionRates proBonusConversionRates = new() { goldenButterfly = 10 };

    public OysterParameters oysterParameters = new();

    public RewardedHintParameters rewardedHintParametes = new()
    {
        minLevel = 20, duration = 100, maxRewardedLifetime = 10, maxRewardedSession = 5, chanceRatio = 100,
    };

    public Dictionary<string, JsonObject> rocketParameters = [];

    public InGameRewardedVideoParams inGameRewardedVideoParams = new()
    {
        minLevel = 18, coinReward = 25, cooldown = 7.5f, dailyCount = 5, destroyTime = 30, levelInterval = 5, levelChanceRatio = 50,
        chanceRatio = 100, animDelay = 11, interstitialAvaible = 1, interstitialLevelInterval = 2, minBigCoinReward = 50,
        maxBigCoinReward = 100, minRocketReward = 3, maxRocketReward = 3, minSpinReward = 3, maxSpinReward = 3, dailyTotalProgress = 10,
    };

    public DailyMetaParameters dailyMetaParameters = new()
    {
        levelDuration = 120, baseTime = 30, wordTime = 10, price = 50, availableLanguages = "TR,EN,RU",
        box1 = "c:200|h:0|m:0|r:0|s:0", box2 = "c:100|h:1|m:1|r:0|s:0", box3 = "c:100|h:5|m:0|r:0|s:0", box4 = "c:200|h:0|m:0|r:5|s:5",
        prizeArray = "6,18,45,90", starPercentages = "30,50,75",
    };

    public WeeklyEventParameters weeklyEventParameters = new()
    {
        isActive = 1, minLevel = 30, isOnlyWeekend = 1, hourDifference = 24, fridayStartHour = 19,
        starDate = "02/07/2021", endDate = "02/27/2030", cloverNumber = "2-5",
        box1 = "c:30|h:0|m:0|r:6|s:0", box2 = "c:50|h:0|m:0|r:12|s:0", box3 = "c:80|h:1|m:0|r:6|s:0", box4 = "c:100|h:0|m:0|r:20|s:1",
        prizeString = "60,120,240,480",
    };

    public ProPopupParameters proPopupParameters = new()
    {
        startingLevel = 15, maxShown = 5, cooldown = "00:24:00", menuStart = 1, coinAmount = 100, rocketAmount = 5,
    };

    public BonuswordParametes bonusWordParams = new();

    public WheelExtraLetterPackages wheelExtraLetterPackages = new();

    public ActiveUserNotificationParameters activeUserNotificationParameters = new() { levelToPass = 3, inactiveTime = 10, freeRocketTime = 15 };

    public Dictionary<string, JsonObject> levelEndDailyParameters = [];

    /// <summary>Reminders may bring this player rockets: they are switched on, and the level is high enough.</summary>
    public bool RemindersBringRockets => activeUserNotificationParameters.enabled == 1
        && rocketParameters.TryGetValue("minimum_level", out var least) && PlayerPrefsManager.GetLevel() > least.IntValue;

    protected override void OnCreate() => Begin();

    /// <summary>Takes over what the remote values hold now; what is missing or unreadable stays as it was.</summary>
    public void UpdateValues()
    {
        Read(RC.connection_manager_params, ref connectionManagerParameters);
        Read(RC.butterfly_parameters, ref butterflyParameters);
        Read(RC.golden_butterfly_parameters, ref goldenButterflyParameters);
        Read(RC.invite_friend_parameters, ref inviteFriendParameters);
        Read(RC.pro_bonus_conversion_rates, ref proBonusConversionRates);
        Read(RC.oyster_parameters, ref oysterParameters);
        Read(RC.rewarded_hint, ref rewardedHintParametes);
        Read(RC.rocket_parameters, ref rocketParameters);
        Read(RC.ingame_rewarded_params_v5, ref inGameRewardedVideoParams);
        Read(RC.dailymeta_parameters_v2, ref dailyMetaParameters);
        Read(RC.weekly_parameters_v2, ref weeklyEventParameters);
        Read(RC.pro_popup_parameters, ref proPopupParameters);
        Read(RC.bonusword_parameters, ref bonusWordParams);
        Read(RC.wheel_extra_letter_packs, ref wheelExtraLetterPackages);
        Read(RC.active_user_notification, ref activeUserNotificationParameters);
        Read(RC.level_end_daily, ref levelEndDailyParameters);
    }

    private static void Read<T>(RC key, ref T record) where T : class => record = RemoteConfigManager.GetJsonClass(key, record);

    private RemoteClasses Begin()
    {
        _instance = this;
        UpdateValues();
        RemoteConfigManager.AddFetchListener(UpdateValues);
        return this;
    }
}
