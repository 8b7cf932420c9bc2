using Lumo;

namespace Brio.Tavik.Privacy.Internal;

/// <summary>A desktop asks wherever the rules say so.</summary>
public sealed class PrivacyManagerDesktop : BasePrivacyManager
{
    public override void GetAdIdAsync(Action<string, bool, string> callback) => Services.AdvertisingId.Get(callback);
}
