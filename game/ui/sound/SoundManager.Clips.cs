/// <summary>One operation for every sound of the game, by the place of its clip in "resources/sounds/list.txt".</summary>
public sealed partial class SoundManager
{
    // ---- letters and words -------------------------------------------------------------------------------------

    public void LetterPlace(float pan) => Play(42, pan);

    public void Shuffle()
    {
        VibrationManager.ShuffleButtonVibrate();
        Play(31);
    }

    public void PlayLettersChange() => Play(79);

    public void WordFound() => Play(36);

    public void WordSame() => Play(33);

    public void WordExtra() => Play(34);

    public void WordInvalid()
    {
        VibrationManager.WordVibrate();
        Play(35);
    }

    public void PlayHint(float pan) => Play(37, pan);

    public void HintJiggle()
    {
        if (WheelController.running) Play(14);
    }

    public void PlayHammerSound(float pan) => Play(50, pan);

    public void PlayIceHintSound() => Play(125);

    public void PlayRewardedHint() => Play(61);

    public void OysterFailed(float pan) => Play(58, pan);

    public void OysterWon(float pan) => Play(59, pan);

    public void PlayCardChanging() => PlayAt(77, 0.1f);

    public void PlayCardsOpening() => PlayAt(122, 0.5f);

    public void PlayDailyGiftOpen() => Play(122);

    public void GameStart() => Play(12);

    public void RibbonSound() => Play(117);

    public void blurReveal() => Play(43);

    // ---- screens -----------------------------------------------------------------------------------------------

    public void Click()
    {
        Play(0);
        VibrationManager.ButtonClickAndPopupOpenVibrate();
    }

    public void SlideIn() => Play(3);

    public void SlideOut() => Play(4);

    public void ButtonEntryAnimSound() => Play(119);

    public void SetUnlocked() => Play(7);

    public void NotificationPopupOpen() => Play(67);

    public void NotificationPopupIdle() => Play(68);

    public void StopNotificationPopupIdle() => sounds[68].Stop();

    public void InviteFriendPopup() => Play(63);

    public void PauseInviteFriendPopup() => sounds[63].Pause();

    public void InviteFriendPrize() => Play(53);

    public void DailyMetaGiftCollect() => Play(102);

    public void IngameRewardedGiftOpening() => Play(112);

    // ---- coins, shop and club ----------------------------------------------------------------------------------

    public void CoinGained()
    {
        VibrationManager.GainAnimVibrate();
        Play(1);
    }

    public void CoinIncrease()
    {
        VibrationManager.GainAnimVibrate();
        Play(2);
    }

    public void PurchaseComplete() => Play(6);

    public void ProPopup() => Play(48);

    public void ProPopupOpen() => Play(109);

    public void ProGiftButterfly() => Play(54);

    public void DailyReward() => Play(5);

    // ---- prize wheel -------------------------------------------------------------------------------------------

    /// <summary>A fast wheel's ticks add up: the sooner one follows another, the softer it is.</summary>
    public void WheelRotate() => PlayAt(45, sounds[45].IsPlaying ? Math.Min(1, 0.4f + 4 * (float)sounds[45].Time) : 1);

    public void FortuneOpen() => Play(89);

    public void SpinRewardTransform() => Play(78);

    public void FortuneGoldenGemWon() => Play(80);

    public void FortuneGoldenHammerWon() => Play(81);

    public void FortuneGoldenHintWon() => Play(82);

    public void FortuneGoldenRocketWon() => Play(83);

    public void FortuneStandardHammerWon() => Play(85);

    public void FortuneStandardHintWon() => Play(86);

    public void FortuneStandardRocketWon() => Play(87);

    public void FortuneStandardGiftWon() => Play(88);

    public void FortuneLightning() => Play(110);

    public void FortuneGoldenHammerLoop()
    {
        VibrationManager.CurrencyGainAnimVibrate();
        Play(90);
    }

    public void FortuneGoldenHintLoop()
    {
        VibrationManager.CurrencyGainAnimVibrate();
        Play(91);
    }

    public void FortuneStandardHammerLoop()
    {
        VibrationManager.CurrencyGainAnimVibrate();
        Play(93);
    }

    public void FortuneStandardHintLoop()
    {
        VibrationManager.CurrencyGainAnimVibrate();
        Play(94);
    }

    public void FortuneStandardRocketLoop() => Play(95);

    public void FortuneRocketEnd()
    {
        VibrationManager.CurrencyGainAnimVibrate();
        Play(98);
    }

    public void FortuneStandardToGolden() => Play(96);

    public void FortunePartialStandardToGolden() => Play(99);

    public void FortuneGoldenToStandard() => Play(97);

    // ---- daily games and events --------------------------------------------------------------------------------

    public void DailyPuzzleCollected() => Play(9);

    public void DailyStarFound() => Play(103);

    public void DailyMetaCellClick() => PlayAt(104, 0.2f);

    public void DailyMetaStarExplode() => Play(110);

    public void DailyMetaStarAnim() => Play(111);

    public void DailyParentSlideIn() => Play(120);

    public void DailyParentSlideOut() => Play(121);

    public void PlayDailyEnd1StarSound() => Play(123);

    public void PlayDailyEnd2StarSound() => Play(124);

    public void WeeklyEventNotificationPopupOpen() => Play(105);

    public void WeeklyEventCloverFound() => Play(108);

    public void WeeklyEventPrizeOpen() => Play(106);

    public void WeeklyEventPrize4Open() => Play(107);

    // ---- level end ---------------------------------------------------------------------------------------------

    public void EndGame() => Play(115);

    public void EndGameCoinClaim() => Play(116);

    public void EndGameBGClaim() => Play(113);

    public void GameWin() => Play(13);

    public void EndGameBGClaimAfterCollect() => Play(118);

    public void EndGameButtonShine() => Play(114);

    public void LevelPrizeHintOpening() => Play(71);

    public void StopLevelPrizeHintOpening() => sounds[71].Stop();

    public void LevelPrizeRocketOpening() => Play(73);

    public void StopLevelPrizeRocketOpening() => sounds[73].Stop();

    public void LevelPrizeGemOpening() => Play(75);

    public void StopLevelPrizeGemOpening() => sounds[75].Stop();

    public void SetAnimationSound() => PlayAt(100, 1);

    public void SectionAnimationSound() => PlayAt(101, 1);
}
