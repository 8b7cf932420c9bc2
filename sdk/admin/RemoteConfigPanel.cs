/*
 * Lets a tester pick a remote key, edit its value and see the overrides in force. Typing only
 * marks the field as edited; FinishEdit hands the text to AddUpdatedParameter once the field has
 * lost the focus or the page is hidden. Saving raises OverridesChanged, on which ShowOverrides
 * rebuilds the rows and reloads the field. The field belongs to the key chosen in the dropdown, so
 * RefreshDropdown ends with ShowValue.
 */
using System.Reflection;
using Brio.Tavik.GameData;
using Lumo;

namespace Brio.Tavik.Admin;

/// <summary>The admin page on which a tester chooses a remote key and types another value for it.</summary>
public sealed partial class RemoteConfigPanel : AdminPage
{
    private const string SdkPrefix = "QEL_";
    private const string SdkHeading = "---------------------------- TAVIK ----------------------------";
    private const string GameHeading = "----------------------------- GAME -----------------------------";
    private const string UsedHeading = "----------------------------- USED -----------------------------";
    private const string UnusedHeading = "---------------------------- UNUSED ----------------------------";

    private Dropdown _parametersDropdown = null!;
    private TextField _valueInputField = null!;
    private Label _wholeValue = null!;
    private Button _tavikParamsButton = null!;
    private Button _unusedParamsButton = null!;
    private Node _modifiedValuesContainer = null!;
    private bool _showTavikParams;
    private bool _showUnusedParams;
    /// <summary>
    /// True from the first change until the edit is handed over or dropped. Without it, a value
    /// that is merely shown would be stored as an override.
    /// </summary>
    private bool _edited;

    /// <summary>
    /// Found by reflection, so a key added to RC as a public static field appears here by itself.
    /// OfType drops nulls and fields of other types.
    /// </summary>
    private static IEnumerable<RC> AllKeys =>
        typeof(RC).GetFields(BindingFlags.Public | BindingFlags.Static).Select(static key => key.GetValue(null)).OfType<RC>();

    protected override void OnBuild()
    {
        AddControls(
            MakeButton("SDK keys", SwitchTavikParams, out _tavikParamsButton),
            MakeButton("Unused keys", SwitchUnusedParams, out _unusedParamsButton));
        // The first character alone marks a heading, so a key that began with a dash could not be
        // chosen.
        _parametersDropdown = new Dropdown(_ => ShowValue()) { IsHeading = static option => option.StartsWith('-') };
        AddControls(new Node("Key") { _parametersDropdown });
        _valueInputField = new TextField("no value")
        {
            MaxLength = 20_000,
            Filter = static typed => char.IsControl(typed) || typed == RemoteConfigManager.Separator ? '\0' : typed,
            Changed = text =>
            {
                _edited = true;
                _wholeValue!.Text = InLines(text);
            },
        };
        Node.Add(new Node("Value", NextLine(88)) { _valueInputField });
        _wholeValue = new Label(Look.Least) { Align = Align.Left, Vertical = 0, Markup = false };
        Node.Add(new Node("WholeValue", NextLine(200))
        {
            new ScrollArea(new Node("Text", Rect.Top(0)) { _wholeValue, new SizeToContent { Width = false } }),
        });
        AddControls(MakeButton("Fetch", Fetch), MakeButton("Use defaults", SetDefaults), MakeButton("Reset all", ResetAll));
        AddHeading("Overrides");
        _modifiedValuesContainer = new Node("Rows", Rect.Top(0));
        // Takes the height that is left, read from Top before NextLine moves it on; a line added
        // after this one would lie below the page.
        Node.Add(new Node("List", NextLine(AdminPanel.PageHeight - Top)) { new ScrollArea(_modifiedValuesContainer) });
        // Comes last because it writes to the dropdown, the field, the label and both switches.
        RefreshDropdown();
    }

    protected override void OnEnable()
    {
        OverridesChanged += ShowOverrides;
        // Overrides may have changed while the page was hidden and not listening.
        ShowOverrides();
    }

    protected override void OnDisable()
    {
        // Left before FinishEdit, whose saving would otherwise rebuild the rows of a page that is
        // going away; OnEnable rebuilds them anyway.
        OverridesChanged -= ShowOverrides;
        FinishEdit();
    }

    // An edit ends with Enter, or with a tap anywhere else.
    protected override void OnLateUpdate()
    {
        if (!_valueInputField.Focused) FinishEdit();
    }

    private void FinishEdit()
    {
        if (!_edited) return;
        // Cleared before the call, so that a refused value isn't handed over again in each late
        // update.
        _edited = false;
        AddUpdatedParameter(_parametersDropdown.Selected, _valueInputField.Text);
    }

    private void ShowValue()
    {
        // Text typed for the former key must not be stored under the one now selected.
        _edited = false;
        _valueInputField.Text = RemoteConfigManager.GetStringValue(_parametersDropdown.Selected, "");
        _wholeValue.Text = InLines(_valueInputField.Text);
    }

    /// <summary>JSON has no blanks at which a label could break its lines.</summary>
    private static string InLines(string value) =>
        string.Join('\n', value.EnumerateRunes().Chunk(48).Select(static line => string.Concat(line)));

    private void ShowOverrides()
    {
        foreach (var row in _modifiedValuesContainer.Children) row.Hidden().Destroy();
        var top = 0f;
        foreach (var (key, value) in ModifiedParametersDict)
        {
            var row = new ModifiedRCValue(key, value, SelectModifiedValue, RemoveModifiedValue);
            _modifiedValuesContainer.Add(new Node(key, Rect.At(0, top, Width, ModifiedRCValue.Height)) { row });
            top += ModifiedRCValue.Height + 14;
        }
        // Each row adds 84 + 14, so two overrides make the content 196 high.
        _modifiedValuesContainer.Size = new(Width, top);
        ShowValue();
    }

    private void SelectModifiedValue(string key)
    {
        // A stored override may have a key that RC doesn't know; a tap on its row then does
        // nothing.
        if (AllKeys.FirstOrDefault(known => known == key) is not { } remote) return;
        // Switches groups on but never off, so that the key is surely among the options when
        // RefreshDropdown looks for it.
        _showTavikParams |= key.StartsWith(SdkPrefix, StringComparison.Ordinal);
        _showUnusedParams |= !remote.IsUsed();
        RefreshDropdown(selected: key);
    }

    private void SwitchTavikParams()
    {
        _showTavikParams = !_showTavikParams;
        RefreshDropdown();
    }

    private void SwitchUnusedParams()
    {
        _showUnusedParams = !_showUnusedParams;
        RefreshDropdown();
    }

    /// <param name="selected">Null selects the first key.</param>
    private void RefreshDropdown(string? selected = null)
    {
        // Use is tested first, so an unused SDK key stands under UNUSED only. A group without keys
        // gives an empty sequence, not an error.
        var keys = AllKeys.OrderBy(static key => key.ToString(), StringComparer.CurrentCulture).ToLookup(
            static key => !key.IsUsed() ? UnusedHeading : key.ToString().StartsWith(SdkPrefix, StringComparison.Ordinal) ? SdkHeading : GameHeading,
            static key => key.ToString());
        // With both switches off, the list is just the used game keys, without a heading.
        List<string> options = _showTavikParams ? [SdkHeading, .. keys[SdkHeading], GameHeading] : _showUnusedParams ? [UsedHeading] : [];
        options.AddRange(keys[GameHeading]);
        if (_showUnusedParams) options.AddRange([UnusedHeading, .. keys[UnusedHeading]]);
        _parametersDropdown.Options = options;
        // Options must be set before this, as the setter reads the option's text. No match gives
        // -1, on which that lookup throws.
        _parametersDropdown.Index = options.FindIndex(option => selected is null ? !_parametersDropdown.IsHeading(option) : option == selected);
        _tavikParamsButton.Text = (_showTavikParams ? "HIDE" : "SHOW") + " SDK keys";
        _unusedParamsButton.Text = (_showUnusedParams ? "HIDE" : "SHOW") + " unused keys";
        ShowValue();
    }
}
