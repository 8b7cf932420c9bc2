using Brio.Tavik.Tools;
using Lumo;

namespace Brio.Tavik.GameData;

/// <summary>The attribution service's host, as the remote values may change it.</summary>
[JsonSerializable]
public sealed class AttributionHostData
{
    public string Prefix = "";
    public string Name = Services.Attribution.StandardHost;
}
