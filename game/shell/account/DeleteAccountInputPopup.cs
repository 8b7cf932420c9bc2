using Lumo;

/// <summary>The second step: the player types a phrase to go on.</summary>
public sealed class DeleteAccountInputPopup : DeleteAccountStep
{
    private static readonly ButtonStyle Red = new(new Surface(Fill.Lit(Look.News)) { Lip = new(Look.News.Mix(Look.Umber, 0.35f), 6) }, Look.White);

    public readonly TextField inputField = new(LanguageScript.DeleteMyAccountText);
    public readonly BrioButton deleteButton = new(Red) { Text = LanguageScript.DeleteText, Usable = false };
    public readonly BrioText warningText = new(Look.Small.In(Look.News), LanguageScript.IncorrectInputText) { MaxLines = 1 };

    protected override void OnBuild()
    {
        var panel = MakeStep(deleteButton, height: 620);
        panel.Add(new Node("Input", Rect.At(40, 324, 520, 88)) { inputField });
        panel.Add(new Node("Warning", Rect.At(40, 426, 520, 44)) { warningText }.Hidden());
        var culture = BrioUtils.GetCultureInfo();
        inputField.Filter = typed => char.IsControl(typed) ? '\0' : char.ToUpper(typed, culture);
        deleteButton.Click = DeleteButtonClicked;
    }

    public void Open()
    {
        Appear(Opening, SoundManager.instance.SlideIn);
        titleText.SetText(LanguageScript.AccountDeletionTop);
        infoText.SetText(LanguageScript.AccountDeletionBottom);
    }

    // A wrong phrase is pointed out only once the player has stopped typing.
    protected override void OnUpdate()
    {
        deleteButton.Usable = inputField.Text == LanguageScript.DeleteMyAccountText;
        warningText.Node.Active = inputField.IsWrong = !deleteButton.Usable && !inputField.Focused && inputField.Text.Length > 0;
    }

    public void DeleteButtonClicked() => GoOn(PopupManager.instance.OpenDeleteAccountCompletedPopup);
}
