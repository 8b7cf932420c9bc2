namespace Lumo;

/// <summary>How popups come and go.</summary>
public static class Entrance
{
    private const float SmallScale = 0.86f;

    /// <summary>The panel swells up while what lies behind darkens.</summary>
    public static Tween Open(Node panel, Node? dim = null)
    {
        panel.Scale = new(SmallScale);
        panel.Alpha = 0;
        var motion = new Sequence()
            .At(0, panel.ScaleTo(1, Look.PopupTime).Ease(Ease.OutBack))
            .At(0, panel.FadeTo(1, Look.DimTime));
        if (dim is null) return motion;
        dim.Alpha = 0;
        return motion.At(0, dim.FadeTo(1, Look.DimTime));
    }

    /// <summary>Both fade; afterwards they may be switched off or destroyed.</summary>
    public static Tween Close(Node panel, Node? dim = null)
    {
        var motion = new Sequence()
            .At(0, panel.ScaleTo(SmallScale, Look.PopupCloseTime).Ease(Ease.InQuad))
            .At(0, panel.FadeTo(0, Look.PopupCloseTime));
        return dim is null ? motion : motion.At(0, dim.FadeTo(0, Look.PopupCloseTime));
    }
}
