namespace Brio.Tavik.Monetization.Internal;

/// <summary>The strip of ads at the screen's lower edge.</summary>
public interface IBannerController
{
    bool OnScreen { get; }

    void Request();

    void Destroy();

    void Show();

    void Hide();
}
