/*
 * Asks the player to confirm a purchase and hands the result to the callback given to Show.
 * LocalStore.Buy calls Show and then at once either Ask, which fills in the question, or Refuse,
 * which puts a message in its place. The Buy button starts the payment, which ends in Close with a
 * transaction or in Refuse. Cancel, OK and the back key go through Leave to Close, which answers
 * once, after the sheet is gone.
 */
namespace Lumo;

/// <summary>The local store's question before a purchase, and its word on one that failed. It takes the back key while it is there.</summary>
public sealed class StoreSheet : Component
{
    /// <summary>Above the SDK's views.</summary>
    private const int Order = 6000;

    /// <summary>Real seconds after opening and after closing in which the second half of a double click is swallowed.</summary>
    private const float DeafTime = Look.DoubleClickTime;

    private readonly Action<IStore.Result, string> _answer;
    private readonly Label _goods = new(Look.Heading) { MaxLines = 1 };
    private readonly Label _price = new(Look.Hero) { MaxLines = 1 }, _terms = new(Look.Body) { MaxLines = 1 }, _message = new(Look.Heading);
    private readonly Button _buy = new(Look.Coloured.Flat()) { Text = LocalStore.Text("StoreBuyText") };
    private readonly Button _cancel = new(Look.Secondary) { Text = LocalStore.Text("CancelText") };
    private readonly Button _ok = new(Look.Secondary) { Text = LocalStore.Text("OKText") };
    private Node _panel = null!;
    /// <summary>
    /// What Leave answers: Cancelled, until Refuse sets a result of its own, such as AlreadyOwned.
    /// </summary>
    private IStore.Result _refusal = IStore.Result.Cancelled;
    private bool _paying, _closing;

    private StoreSheet(Action<IStore.Result, string> answer) => _answer = answer;

    internal static StoreSheet Show(Action<IStore.Result, string> answer)
    {
        var sheet = new StoreSheet(answer);
        Stage.Overlay(new Node("StoreSheet", Rect.Fill) { sheet }.With(static node => node.Layer = Order));
        return sheet;
    }

    protected override void OnBuild()
    {
        Node.BlocksTouches = true;
        Node.Scale = new(Look.RightToLeft ? -1 : 1, 1);
        _cancel.Click = _ok.Click = Leave;
        Node.Add(new BackKeyCatcher(Leave));
        Node.Add(_panel = new Node("Panel", Rect.OnScreen(75, 426, 600, 560))
        {
            new Panel("shopping-bags"),
            new Node("Goods", Rect.At(40, 116, 520, 44)) { _goods },
            new Node("Price", Rect.At(40, 166, 520, 90)) { _price },
            new Node("Terms", Rect.At(40, 254, 520, 44)) { _terms },
            new Node("Message", Rect.At(40, 146, 520, 136)) { _message }.Hidden(),
            new Node("Note", Rect.At(80, 312, 440, 76)) { new Label(Look.Small, LocalStore.Text("StoreTestText")) },
            new Node("Cancel", Rect.At(40, 428, 250, 88)) { _cancel },
            new Node("Buy", Rect.At(310, 428, 250, 88)) { _buy },
            new Node("Ok", Rect.At(158, 428, 284, 88)) { _ok }.Hidden(),
        });
    }

    protected override void OnCreate()
    {
        _panel.TakesTouches = false;
        // The back key works during this time too, so the sheet may already be closing; the panel
        // must then stay deaf.
        new Sequence(Node).At(0, Entrance.Open(_panel)).At(DeafTime, () => _panel.TakesTouches = !_closing).RealTime();
    }

    internal void Ask(string goods, string price, string terms, Action pay)
    {
        (_goods.Text, _price.Text, _terms.Text) = (goods, price, terms);
        // With no terms below it, the price moves up from 166 to 152.
        if (terms.Length == 0) _price.Node.Rect = _price.Node.Rect.Moved(0, -14);
        _buy.Click = () =>
        {
            if (_paying || _closing) return;
            // Until Close or Refuse comes, Leave does nothing, so the back key can't answer
            // Cancelled for a purchase that is then recorded.
            _paying = true;
            _buy.Usable = _cancel.Usable = false;
            pay();
        };
    }

    /// <summary>Says why nothing is sold; the result is answered when the player has read it.</summary>
    internal void Refuse(string textKey, IStore.Result result)
    {
        (_paying, _refusal, _message.Text) = (false, result, LocalStore.Text(textKey));
        // Buy goes too, so a failed payment can't be repeated on this sheet; OK and the back key
        // remain.
        _goods.Node.Active = _price.Node.Active = _terms.Node.Active = _buy.Node.Active = _cancel.Node.Active = false;
        _message.Node.Active = _ok.Node.Active = true;
    }

    internal void Close(IStore.Result result, string transaction)
    {
        if (_closing) return;
        _closing = true;
        _panel.TakesTouches = false;
        // The root node blocks touches until it is destroyed, so the second half of a double click
        // doesn't reach what lies below.
        new Sequence(Node).At(0, Entrance.Close(_panel)).At(DeafTime, () =>
        {
            Node.Destroy();
            _answer(result, transaction);
        }).RealTime();
    }

    private void Leave()
    {
        if (!_paying) Close(_refusal, "");
    }
}
