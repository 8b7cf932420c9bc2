/*
 * Answers with constants, except that the version code and the app id in the store address come
 * from the device. Both sizes are -1, which NativeData takes as smaller than usual.
 */
using Brio.Tavik.Core;
using Lumo;

namespace Brio.Tavik.Tools.Internal;

/// <summary>Fixed answers where the platform has none of its own.</summary>
public sealed class NativeDataPlaceholder : BaseNativeData
{
    public override string GetVersionCode() => Services.Device.BuildId;

    public override string GetStoreURL() => "market://details?id=" + Services.Device.AppId;

    public override bool GetIsTablet() => false;

    public override bool GetIsDarkModeOn() => false;

    public override int GetFontSize() => -1;

    public override int GetDisplaySize() => -1;

    public override Store GetPackageSource() => Store.Unknown;

    public override bool GetIsUpdateAvailable() => false;
}
