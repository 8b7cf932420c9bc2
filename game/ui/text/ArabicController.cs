using Lumo;

/// <summary>Treats the texts of whole popups and panels as Arabic or Hebrew while such a language is chosen.</summary>
public static class ArabicController
{
    /// <summary>Popups and panels call it once their texts are set.</summary>
    public static void MakeArabicMenu(Node target)
    {
        if (!BrioUtils.IsItWeirdLanguage()) return;
        StandardArabicController.MakeArabicNormalText(target);
        foreach (var label in target.GetAllComponents<Label>())
            if (label.Node.Name != "RewardCoinText") StandardArabicController.MakeArabicNormalText(label.Node);
    }

    public static void MakeArabic(Node target)
    {
        if (BrioUtils.IsItWeirdLanguage()) MakeForceArabic(target);
    }

    /// <summary>In any language.</summary>
    public static void MakeForceArabic(Node target)
    {
        foreach (var label in target.GetAllComponents<Label>()) label.Node.GetOrAdd<ArabicTextPlain>().FixArabicText();
    }

    /// <summary>The texts are plain ones again.</summary>
    public static void RemoveArabicComponents(Node transform)
    {
        foreach (var label in transform.GetAllComponents<Label>()) label.Node.Get<ArabicTextPlain>()?.Destroy();
    }
}
