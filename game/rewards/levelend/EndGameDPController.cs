using Lumo;

namespace codesubmodule;

/// <summary>The end-of-level screen.</summary>
public class EndGameDPController : Component
{
    public static EndGameDPController? instance;

    /// <summary>The next gift's level, and the set's last one.</summary>
    public int gift, bg;

    public EndGameModel? model;

    public BrioButton? rocketBrioButton, weeklyEventBrioButton, dailyQuestButton;

    protected override void OnCreate() => instance = this;

    protected override void OnDestroy() => instance = null;

    /// <summary>Takes over what the level has to say; the screen is shown later.</summary>
    public void Init(EndGameModel model)
    {
        this.model = model;
        (gift, bg) = (model.coinGiftLevel, model.bgGiftLevel);
    }
}
