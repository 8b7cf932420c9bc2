using System.Globalization;
using Brio.Tavik.GameData;
using Brio.Tavik.Tools;
using Lumo;

/// <summary>Short messages that slide in from the top during play. Remote values switch them off, all or some, and set a pause between two.</summary>
public sealed class InfoMessageController : Kept<InfoMessageController>
{
    private const float DisplayTime = 3;

    private InfoPanel? infoPanel;
    private Dictionary<string, JsonObject> parameters = [];

    /// <summary>Real seconds at which the last message came; null if this scene has shown none.</summary>
    private double? _last;

    /// <summary>Every second tap on a butterfly's gift that isn't ready explains itself.</summary>
    private bool butterflyClickAble;

    protected override void OnCreate()
    {
        Scenes.ActiveChanged += (_, _) => BeginScene();
        BeginScene();
    }

    private void BeginScene()
    {
        parameters = RC.info_message_parameters.GetJsonDictionary() ?? [];
        _last = null;
        butterflyClickAble = false;
    }

    /// <param name="type">What it is about.</param>
    /// <param name="param">The word that it is about.</param>
    public void DisplayMessage(InfoMessageType type, string param)
    {
        var number = ((int)type).ToString(CultureInfo.InvariantCulture);
        if (Parameter("disabledMessages").StringValue?.Split(',', StringSplitOptions.TrimEntries).Contains(number) == true) return;
        if (type == InfoMessageType.BUTTERFLYTIMER)
        {
            butterflyClickAble = !butterflyClickAble;
            if (!butterflyClickAble) Display(LanguageScript.ButterflyTimeToastText, DisplayTime);
            return;
        }
        if (type == InfoMessageType.THREELETTER)
        {
            DisplayThreeLetterWarningMessage(DisplayTime);
            return;
        }
        var text = type switch
        {
            InfoMessageType.WORDLENGTH => LanguageScript.TwoLetterToastText.Replace("%@", param.Length.ToString(CultureInfo.InvariantCulture)),
            InfoMessageType.SAMEWORD => LanguageScript.AlreadyFoundToastText.Replace("%@", param),
            InfoMessageType.INVALIDWORD => LanguageScript.InvalidWordToastText.Replace("%@", param),
            InfoMessageType.SHOPFIRSTLEVEL => LanguageScript.ShopUnlockText.Replace("%@", "5"),
            _ => null,
        };
        if (text is not null) Display(text, DisplayTime);
    }

    public void Display(string text, float time) => Panel()?.Show(time, text);

    public void DisplayThreeLetterWarningMessage(float time) => Panel()?.ShowNo3LetterMessage(time);

    /// <summary>The running scene's panel, if another message may come now.</summary>
    private InfoPanel? Panel()
    {
        if (Parameter("isActive").IntValue != 1 || IsInCooldown()) return null;
        _last = Clock.Real;
        if (Stage.Find("Canvas") is not { } canvas)
        {
            Journal.Error("InfoMessageController couldn't find Canvas.");
            return null;
        }
        if (!infoPanel.Alive()) canvas.Add(InfoPanel.Make(out infoPanel));
        return infoPanel;
    }

    /// <summary>The last message came too short a time ago, counted in whole seconds.</summary>
    public bool IsInCooldown() => _last is { } last && (int)(Clock.Real - last) <= Parameter("cooldown").IntValue;

    public void HideInfoPanel()
    {
        if (infoPanel.Alive()) infoPanel.Hide();
    }

    private JsonObject Parameter(string name) => parameters.GetValueOrDefault(name);
}
