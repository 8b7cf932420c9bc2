/// <summary>What a gain came from; its name is the reason in the currency event.</summary>
public enum CoinIncreaseSource
{
    Purchase, DailyPuzzleGift, DailyPuzzleStar, DailyMeta, DeepLink, FortuneWheel, FortuneWheelGift, RewardedVideo,
    OnPauseGift, Redeem, QuestComplete, QuestAccept, ExtraWord, EndGame, Hidden, IngameRewarded, ButterFlyGift, Offer,
    Tutorial, InviteFriend, HippoBank, Oyster, LevelIntervalPrize, NotificationPopup, WeeklyEvent, ProPopup,
    CoinRefill, WelcomeGift, BonusWord, FreeRocket, DailyQuest,
}
