using System.Reflection;
using Lumo;

/// <summary>Stands in front of the running device and notes what the game shares and which links it opens.</summary>
public class DeviceSpy : DispatchProxy
{
    private IDevice _device = null!;

    public List<string> Shared { get; } = [];

    public List<string> Opened { get; } = [];

    public static DeviceSpy Install()
    {
        var device = Services.Device;
        Services.Device = Create<IDevice, DeviceSpy>();
        var spy = (DeviceSpy)Services.Device;
        spy._device = device;
        return spy;
    }

    protected override object? Invoke(MethodInfo? targetMethod, object?[]? args)
    {
        if (targetMethod!.Name == nameof(IDevice.Share)) Shared.Add((string)args![0]!);
        if (targetMethod.Name == nameof(IDevice.OpenLink)) Opened.Add((string)args![0]!);
        return targetMethod.Invoke(_device, args);
    }
}
