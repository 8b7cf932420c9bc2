using codesubmodule;
using Lumo;
using static MainTutorialController;

/// <summary>Books what a player gains and spends: by the game's reports, and by what is on the screen where it reports nothing.</summary>
internal sealed class GoodsWatch
{
    private readonly MonthDiary _diary;
    private readonly AnalyticsFake _reports;
    private WheelSpin? _spin = WheelSave.UnpaidSpin;
    private EndGameModel? _levelEnd;

    /// <summary>Begins before the first frame of a start, in which the player must have what the last one has left.</summary>
    public GoodsWatch(MonthDiary diary, AnalyticsFake reports)
    {
        (_diary, _reports) = (diary, reports);
        diary.Opening ??= Owned;
        if (diary.Held is { } held && !held.SequenceEqual(Owned)) diary.Fault($"Left with {string.Join('/', held)}, came back to {string.Join('/', Owned)}");
        Stage.FrameEnded += Look;
    }

    /// <summary>Something was gained in this frame.</summary>
    public event Action? Gained;

    /// <summary>Spins are those that need no ad: the stored ones and the day's free one.</summary>
    private static int[] Owned => [.. GoalRun.Owned[..^1], PlayerPrefsManager.GetFreeSpinCount() + (WheelSave.FreeSpinPending ? 1 : 0)];

    /// <summary>Checks that the books add up to the balances, and that nothing was paid more or less often than it was earned.</summary>
    public void Check()
    {
        _diary.Held = Owned;
        foreach (var (index, good) in MonthDiary.Goods.Index())
        {
            var expected = _diary.Opening![index] + _diary.Entries.Where(entry => entry.Good == good).Sum(static entry => entry.Amount);
            if (expected != _diary.Held[index]) _diary.Fault($"{_diary.Held[index]} of {good}, but {expected} by the books");
        }
        if (Games.sections is not { Count: > 0 } sections) return;
        List<int>[] sets = [.. sections.Select(static section => section.sets.ConvertAll(static set => set.TotalLevelCount))];
        var gifts = Enumerable.Range(1, Math.Min(_diary.Levels, PlayerPrefsManager.CountLevels())).Count(level => GiftBar.After(level, sets).Gift == level);
        // Beyond the catalogue the levels come round again.
        Expect("coin", "EndGame", least: gifts, most: _diary.Levels <= PlayerPrefsManager.CountLevels() ? gifts : int.MaxValue);
        Expect("coin", "WelcomeGift", least: Interruptions(nameof(WelcomeGiftPopupScript)), most: 1);
        Expect("coin", "CoinRefill", least: Interruptions(nameof(CoinRefillPopupScript)), most: CoinRefillController.GetCoinRefillCount());
        Expect("coin", "NotificationPopup", least: PlayerPrefsManager.GetNotificationPopupClaim(), most: 1);
        Expect("coin", "ButterFlyGift", least: 0, most: _diary.ButterfliesCaught);
        Expect("rocket", "Tutorial", least: 0, most: 1);
        var prizes = _diary.Entries.Count(static entry => entry.Reason is "daily_spin" or "free_spin");
        if (prizes > _diary.Times("spin", "Wheel")) _diary.Fault($"{prizes} prizes for {_diary.Times("spin", "Wheel")} spins");

        int Interruptions(string what) => _diary.Interruptions.Count(sight => sight.What.EndsWith(what));
    }

    private void Expect(string good, string reason, int least, int most)
    {
        var times = _diary.Times(good, reason);
        if (times < least || times > most) _diary.Fault($"{reason} has paid {times} times, not {least} to {most}");
    }

    private void Look()
    {
        _diary.Levels = PlayerPrefsManager.GetTotalPlayedLevelCount();
        foreach (var report in _reports.Take())
        {
            if (report.StartsWith("butterfly_catch")) _diary.ButterfliesCaught++;
            if (AnalyticsFake.GoodsIn(report) is { Amount: not 0 } change) Book(change.Good, change.Reason, change.Amount);
        }
        if (Done(Tutorials.HintTutorial) && _diary.Times("hint", "Tutorial") == 0) Book("hint", "Tutorial", 2);
        if (Done(Tutorials.HammerTutorial) && !Done(Tutorials.EarlyHammerTutorial) && _diary.Times("hammer", "Tutorial") == 0) Book("hammer", "Tutorial", 1);
        BookSpins();
    }

    private void BookSpins()
    {
        if (EndGameDPController.instance?.model is { } model && model != _levelEnd)
        {
            _levelEnd = model;
            foreach (var prize in model.giftPrizes.Where(static prize => prize.Type == ItemType.SPIN)) Book("spin", "EndGame", prize.Amount);
        }
        if (FortuneWheelHelper.instance?.newWheel is { isActive: true } && !_diary.Entries.Exists(entry => entry.Reason == "NewDay" && entry.Day == _diary.Day))
            Book("spin", "NewDay", 1);

        var spin = WheelSave.UnpaidSpin;
        if (spin == _spin) return;
        if (spin is { Source: not SpinSource.Golden }) Book("spin", "Wheel", -1);
        if (_spin is { Source: not SpinSource.Golden, Prize.Kind: FortuneWheelSliceType.GOLDENSPIN }) Book("spin", "Returned", 1);
        _spin = spin;
    }

    private void Book(string good, string reason, int amount)
    {
        _diary.Entries.Add(new(_diary.Day, good, reason, amount));
        if (amount > 0) Gained?.Invoke();
    }
}
