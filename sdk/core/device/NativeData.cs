using Brio.Tavik.Core;
using Brio.Tavik.Core.Internal;
using Brio.Tavik.Tools.Internal;

namespace Brio.Tavik.Tools;

/// <summary>Facts about the device and the install. What can't change during a run is asked once.</summary>
public static class NativeData
{
    private static BaseNativeData? _instance;
    private static string? _versionCode;
    private static string? _storeUrl;
    private static bool? _isTablet;

    public static BaseNativeData Instance => _instance ??= ReflectionHelper.GetServiceInstance<BaseNativeData>("NativeData");

    public static string VersionCode => _versionCode ??= Instance.GetVersionCode();

    /// <summary>The game's page in the store.</summary>
    public static string StoreURL => _storeUrl ??= Instance.GetStoreURL();

    public static bool IsTablet => _isTablet ??= Instance.GetIsTablet();

    public static bool IsDarkModeOn => Instance.GetIsDarkModeOn();

    /// <summary>-1 for smaller texts than usual, 1 for larger ones.</summary>
    public static int FontSize => Instance.GetFontSize();

    /// <summary>-1 for a smaller display than usual, 1 for a larger one.</summary>
    public static int DisplaySize => Instance.GetDisplaySize();

    public static Store InstallSource => Instance.GetPackageSource();

    public static bool IsUpdateAvailable => Instance.GetIsUpdateAvailable();
}
