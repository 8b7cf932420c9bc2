/*
 * Steers one backdrop by two separate values: the blur radius, which the tweens move between 0 and
 * 20, and the opacity, which the other calls set or fade and which stays 0 while the player's
 * setting is off.
 */
using Lumo;

/// <summary>Blurs what lies behind it. Players who have not switched blurring on see everything sharp.</summary>
public sealed class BlurControl : SceneSingleton<BlurControl>
{
    private const int maxBlur = 20;
    private const float animTime = 0.5f;
    private const float FadeTime = 1;

    private Backdrop _backdrop = null!;

    private static float Shown => PlayerPrefsManager.IsBlurOn() ? 1 : 0;

    protected override void OnBuild() => Node.Add(_backdrop = new(maxBlur));

    protected override void OnCreate() => instance = this;

    public void setSize(int size) => _backdrop.Blur = size;

    public Tween makeBlur() => Blur(0, maxBlur);

    /// <summary>
    /// Starts from the present radius, so that cutting makeBlur short causes no jump.
    /// </summary>
    public Tween deblur() => Blur(_backdrop.Blur, 0);

    private Tween Blur(float from, float to)
    {
        setSize((int)from);
        // The cast drops fractions: 0.12 seconds into makeBlur the value is 4.8 and the radius 4.
        return Tweens.Number(Node, from, to, animTime, value => setSize((int)value)).Ease(Ease.Linear);
    }

    public void fullBlur() => BrioUtils.ChangeAlpha(_backdrop, Shown);

    public void noBlur() => BrioUtils.ChangeAlpha(_backdrop, 0);

    public void enableBlur()
    {
        if (Shown == 0) noBlur();
        else Movements.instance.startFadeIn(_backdrop, FadeTime, 1);
    }

    public void disableBlur()
    {
        SoundManager.instance.blurReveal();
        if (Shown == 0) noBlur();
        Movements.instance.startFadeOut(_backdrop, FadeTime, 0);
    }
}
