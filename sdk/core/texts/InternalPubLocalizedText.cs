using Brio.Tavik.Core;

namespace Brio.Tavik.Tools.Internal;

/// <summary>The same for a text that names the publisher where it has "%@".</summary>
public sealed class InternalPubLocalizedText(string key) : InternalLocalizedText(key)
{
    protected override string Read() => base.Read().Replace("%@", TavikData.Instance.PublisherName);
}
