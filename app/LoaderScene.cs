using System.Collections;
using Brio.Tavik.Privacy;
using Lumo;
using SkiaSharp;

/// <summary>The first scene: the game's colour while the rest is made ready.</summary>
internal static class LoaderScene
{
    public static void Build(Node scene) => scene.Add(new Node("Background", Rect.Fill) { new Backdrop() });

    private sealed class Backdrop : Visual
    {
        private readonly SKPaint _paint = new() { Color = new SKColor(0xFF2E7D9A) };

        protected override void OnStart() => StartRoutine(AskConsent());

        // The player's country may still be on its way.
        private static IEnumerator AskConsent()
        {
            for (var i = 0; i < 5 && PrivacyManager.LoaderHoldRequired(); i++) yield return Wait.Seconds(1);
            PrivacyManager.AskConsentAsync();
        }

        protected override void Draw(SKCanvas canvas, float width, float height, float alpha) => canvas.DrawRect(0, 0, width, height, _paint);
    }
}
