using Brio.Tavik.Tools;
using Brio.Tavik.Tools.Internal;
using Lumo;

namespace Brio.Tavik.Monetization.Internal;

/// <summary>The room for the banner. While the player is penalised for staying offline, it wears a skin that says so.</summary>
public sealed class SafeArea : BottomStrip
{
    private readonly PenaltySkin _penaltySkin = new();
    private readonly bool _softPenaltyActive = Setting("soft_penalty").BoolValue;
    private readonly bool _hardPenaltyActive = Setting("hard_penalty").BoolValue;

    public void ChangeSkin(Penalty penalty)
    {
        if (penalty >= Penalty.Red && _hardPenaltyActive) _penaltySkin.ActivateHardBanner();
        else if (penalty >= Penalty.Yellow && _softPenaltyActive) _penaltySkin.ActivateSoftBanner();
        else _penaltySkin.DeactivateAll();
    }

    protected override void OnBuild() => Node.Add(new Node("PenaltySkin", Rect.Fill) { _penaltySkin }.Hidden());
}
