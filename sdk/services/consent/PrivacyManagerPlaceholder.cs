using Brio.Tavik.Tools;

namespace Brio.Tavik.Privacy.Internal;

/// <summary>Platforms without advertising ids never have to ask.</summary>
public sealed class PrivacyManagerPlaceholder : BasePrivacyManager
{
    public override bool IsGDPRApplicable(LocationData location) => false;

    public override void GetAdIdAsync(Action<string, bool, string> callback) => callback("default", true, "");
}
