/*
 * Builds one overlay with three message bodies over a dimmed background and shows one body at a
 * time, chosen by the PunishmentType given to Open. The bodies share a single OK button, which the
 * countdown of a forced wait locks and also uses as its display. Closing only hides the node, so
 * ConnectionManager can open the same panel again while it is alive.
 */
using System.Collections;
using Lumo;

/// <summary>Keeps a player who stays offline to see no ads from the wheel or a butterfly, or lets them wait five seconds.</summary>
public sealed class PenaltyPanel : Component
{
    private const int SecondsToWait = 5;

    private readonly Button _ok = new(Look.Primary) { Rest = 0 };
    /// <summary>
    /// OnBuild fills these three, so Open must not run before it.
    /// </summary>
    private Node _wheel = null!;
    private Node _wait = null!;
    private Node _butterfly = null!;

    /// <summary>The panel in a node of its own, closed.</summary>
    public static Node Make() => new Node("PenaltyPanel", Rect.Fill) { new PenaltyPanel() }.Hidden();

    protected override void OnBuild()
    {
        Node.Layer = DrawOrder.Penalty;
        Node.Add(new Node("Dim", Rect.Fill) { new Dim() });
        Node.Add(Body("FortuneWheel", "prize-wheel", LanguageScript.NoConnectionWheelText).Out(out _wheel));
        Node.Add(Body("5SecondsPanel", "hourglass-not-done", LanguageScript.NoConnectionCountdownText).Out(out _wait));
        Node.Add(Body("ButterflyPanel", "butterfly", LanguageScript.NoConnectionButterflyText).Out(out _butterfly));
        Node.Add(new Node("OKButton", Rect.Centre(284, 88, 0, -145)) { _ok });
        _ok.Click = () =>
        {
            SoundManager.instance.Click();
            Close();
        };
        Node.Add(new BackKeyCatcher(() =>
        {
            // The back key obeys the same lock as the button, so it can't cut the countdown short.
            if (_ok.Usable) Close();
        }));
    }

    private static Node Body(string name, string icon, string text) => new(name, Rect.Centre(600, 474))
    {
        new Panel(icon),
        new Node("NoConnectionText", Rect.Top(56).Moved(0, -124).Inset(Look.Padding)) { new Label(Look.Title, LanguageScript.NoConnectionText) },
        new Node("Text", Rect.Top(90).Moved(0, -186).Inset(Look.Padding)) { new Label(Look.Body.In(Look.SecondInk), text) },
    };

    public void Open(PunishmentType type)
    {
        _wheel.Active = type == PunishmentType.WHEEL;
        _wait.Active = type == PunishmentType.WAIT;
        _butterfly.Active = type == PunishmentType.BUTTERFLY;
        Node.Active = true;
        ArabicController.MakeArabicMenu(Node);
        Node.Alpha = 0;
        Node.FadeTo(1, Look.DimTime);
        // The first child is the dim, which only fades in; the body and the button also grow from
        // 0.86 to full size.
        foreach (var part in Node.Children.Skip(1))
        {
            part.Scale = new(0.86f);
            part.ScaleTo(1, Look.PopupTime).Ease(Ease.OutBack);
        }
        // A countdown left from an earlier opening could otherwise go on writing its number and
        // unlock the button too early.
        StopAllRoutines();
        SetClosable(closable: true);
        if (type == PunishmentType.WAIT) StartRoutine(CountDown());
    }

    public void Close() => Node.Active = false;

    private IEnumerator CountDown()
    {
        SetClosable(closable: false);
        // Shows 5, 4, 3, 2 and 1 for a second each; at 0 the loop ends and the OK text returns.
        for (var left = SecondsToWait; left > 0; left--)
        {
            _ok.Text = $"{left}";
            yield return Wait.Seconds(1);
        }
        SetClosable(closable: true);
    }

    private void SetClosable(bool closable)
    {
        _ok.Usable = closable;
        _ok.Text = LanguageScript.OKText;
    }
}
