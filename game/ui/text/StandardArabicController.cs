using Lumo;

/// <summary>Treats one text as Arabic or Hebrew while such a language is chosen.</summary>
public static class StandardArabicController
{
    public static void MakeArabicNormalText(Node target)
    {
        if (BrioUtils.IsItWeirdLanguage() && target.Get<Label>() is not null) target.GetOrAdd<ArabicTextPlain>().FixArabicText();
    }

    public static void MakeArabicRichText(Node target)
    {
        if (BrioUtils.IsItWeirdLanguage() && target.Get<BrioRichText>() is not null) target.GetOrAdd<ArabicTextRich>().FixArabicText();
    }
}
