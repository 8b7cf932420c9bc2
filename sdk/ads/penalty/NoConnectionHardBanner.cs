using System.Collections;
using Lumo;

namespace Brio.Tavik.Tools.Internal;

/// <summary>Shows colour icons in turn, one a second, from the first one each time its view appears.</summary>
public sealed class NoConnectionHardBanner(Picture bannerImage, string[] hardBannerImages) : Component
{
    protected override void OnEnable() => StartRoutine(Animate());

    protected override void OnDisable() => StopAllRoutines();

    private IEnumerator Animate()
    {
        for (var index = 0; ; index = (index + 1) % hardBannerImages.Length)
        {
            bannerImage.Path = "icons/colour/" + hardBannerImages[index];
            yield return Wait.Seconds(1);
            while (Pointer.Rests) yield return null;
        }
    }
}
