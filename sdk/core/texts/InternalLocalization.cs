using Brio.Tavik.Core;
using Brio.Tavik.GameData;

namespace Brio.Tavik.Tools.Internal;

/// <summary>The texts of the SDK's own views, in the device's language.</summary>
public static class InternalLocalization
{
    private static Language? _language;

    /// <summary>Chosen at the first text and kept for the run.</summary>
    public static Language Language => _language ??= DeviceLanguage.Among(ResourceData.Instance.InternalLocalizationData);

    public static bool RightToLeft => Language is Language.Arabic or Language.Hebrew;

    public static string GetText(string key) =>
        ResourceData.Instance.InternalLocalizationData[Language.ToString()].GetValueOrDefault(key, Localization.MissingText);
}
