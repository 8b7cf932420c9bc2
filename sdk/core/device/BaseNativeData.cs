/*
 * Declares the questions that NativeData puts to one instance; it keeps the version code, store
 * address and tablet answer and asks again for the others.
 */
using Brio.Tavik.Core;

namespace Brio.Tavik.Tools.Internal;

/// <summary>Facts about the device and the install.</summary>
public abstract class BaseNativeData
{
    public abstract string GetVersionCode();

    public abstract string GetStoreURL();

    public abstract bool GetIsTablet();

    public abstract bool GetIsDarkModeOn();

    public abstract int GetFontSize();

    public abstract int GetDisplaySize();

    public abstract Store GetPackageSource();

    public abstract bool GetIsUpdateAvailable();
}
