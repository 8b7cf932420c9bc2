using Brio.Tavik.Core;
using Lumo;

namespace Brio.Tavik.Tools.Internal;

/// <summary>Asks the device and the store. A desktop has no installing store, and the game ignores its text and display sizes.</summary>
public sealed class NativeDataDesktop : BaseNativeData
{
    public override string GetVersionCode() => Services.Device.BuildId;

    public override string GetStoreURL() => StorePage.Exists ? StorePage.Address : "market://details?id=" + Services.Device.AppId;

    public override bool GetIsTablet() => false;

    public override bool GetIsDarkModeOn() => Services.Device.DarkMode;

    public override int GetFontSize() => 0;

    public override int GetDisplaySize() => 0;

    public override Store GetPackageSource() => Store.Unknown;

    public override bool GetIsUpdateAvailable() => Services.Store.HasUpdate;
}
