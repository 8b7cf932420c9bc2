/// <summary>The sounds of butterflies and their packages.</summary>
public sealed partial class SoundManager
{
    public void ButterflyEnter() => Play(38);

    public void GoldenButterflyEnter() => Play(39);

    public void ButterflyRestless() => Play(40);

    public void ButterflyFound() => Play(41);

    public void ButterflyEscape() => Play(46);

    public void ButterflyMorph() => Play(47);

    /// <summary>
    /// ButterflyPackage.ShowReady plays it only when asked to celebrate, so a package that was
    /// ready before the level began makes no sound.
    /// </summary>
    public void ButterflyTimeComplete() => Play(49);
}
