using Lumo;

namespace Brio.Tavik.Core.Internal;

/// <summary>Finds and creates the classes that serve the running platform, by the service's name.</summary>
public static class ReflectionHelper
{
    public static readonly BaseAssemblyLocator AssemblyLocator = Choose();

    /// <summary>The class registered under a name; an unknown name fails.</summary>
    public static Type GetServiceType(string name) => AssemblyLocator.GetServiceType(name);

    /// <summary>A new instance of the class registered under a name.</summary>
    public static T GetServiceInstance<T>(string name) where T : class
    {
        var type = GetServiceType(name);
        Journal.Info("Instance created: " + type.Name);
        return (T)Activator.CreateInstance(type, nonPublic: true)!;
    }

    private static string PlatformSuffix =>
        OperatingSystem.IsAndroid() ? "Android"
        : OperatingSystem.IsIOS() ? "IOS"
        : OperatingSystem.IsWindows() || OperatingSystem.IsLinux() || OperatingSystem.IsMacOS() ? "Desktop"
        : "Placeholder";

    // A platform's own part of the SDK wins over what the core carries itself.
    private static BaseAssemblyLocator Choose()
    {
        var name = "Brio.Tavik.Core.Internal.AssemblyLocator" + PlatformSuffix;
        var type = Type.GetType($"{name}, Tavik.{PlatformSuffix}, Version=1.0.0.0, Culture=neutral, PublicKeyToken=null")
            ?? typeof(BaseAssemblyLocator).Assembly.GetType(name, throwOnError: true)!;
        var locator = (BaseAssemblyLocator)Activator.CreateInstance(type, nonPublic: true)!;
        locator.Init();
        return locator;
    }
}
