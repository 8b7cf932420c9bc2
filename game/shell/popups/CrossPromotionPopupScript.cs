/*
 * Lists the promoted games in a scrolling column. The rows are made once, in OnBuild, while Open
 * only brings the heading and the sounds. The cross and the back key both end in Close.
 */
using Lumo;

/// <summary>Shows the makers' other games.</summary>
public sealed class CrossPromotionPopupScript : Popup
{
    public readonly BrioText headerText = new(Look.Title);

    private CrossPromotionPopupModel _model = new();

    protected override void OnBuild()
    {
        // The list grows in height with its rows: three games need 3 * 180 + 2 * 20 = 580 and fit
        // the 620 of the scroll area, four need 780 and scroll.
        var list = new Node("Games", Rect.Fill) { new Column { Gap = 20, Stretch = true }, new SizeToContent { Width = false } };
        foreach (var game in PromotedGame.All)
            list.Add(new Node(game.Name, Rect.Centre(0, CrossPromotionGameHolderScript.Height)) { new CrossPromotionGameHolderScript(game) });
        var panel = Make("joystick", headerText, new(), "MoreGamesPopupOpening", "MoreGamesPopupClosing", 860);
        panel.Add(new Node("List", Rect.At(40, 200, 520, 620)) { new ScrollArea(list) });
        panel.Add(CloseButton.Make(Close));
    }

    public void Open(CrossPromotionPopupModel model)
    {
        _model = model;
        headerText.SetText(model.headerText);
        Appear("MoreGamesPopupOpening", model.popupOpenSound);
    }

    public override void Close()
    {
        if (!BeginClosing()) return;
        _model.popupCloseSound?.Invoke();
        StartRoutine(Vanish("MoreGamesPopupClosing"));
    }
}
