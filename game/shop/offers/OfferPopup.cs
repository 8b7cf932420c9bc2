using System.Collections;
using Lumo;

/// <summary>A panel with a heading, goods and one large button. It leaves plainly when it is declined, and with confetti when it is taken.</summary>
public abstract class OfferPopup : Popup
{
    public readonly BrioText headerText = new();

    private (string Opening, string Closing, string Claim) _clips;

    public override void Close()
    {
        if (Destroyed || !BeginClosing()) return;
        SoundManager.instance.SlideOut();
        StartRoutine(Vanish(_clips.Closing));
    }

    /// <returns>The panel; it is free from 190 down to 160 above its lower edge.</returns>
    protected Node MakeOffer(string icon, float height, BrioButton button, string opening, string closing, string claim)
    {
        _clips = (opening, closing, claim);
        var confetti = Confetti.Make(60);
        var panel = new Node("Panel", Rect.OnScreen(75, 700 - height / 2, 600, height))
        {
            new Panel(icon),
            ShopCards.Text("Header", Rect.At(48, 124, 504, 56), headerText, Look.Title),
            new Node("Take", Rect.At(80, height - 148, 440, 104)) { button },
        };
        Node.Add(panel);
        Node.Add(new Node("Confetti") { confetti });
        Node.Add(animator
            .Clip(opening, () => Entrance.Open(panel))
            .Clip(closing, () => Entrance.Close(panel))
            .Clip(claim, () => new Sequence(Node)
                .At(0, () => confetti.Burst(60))
                .At(0, panel.PunchScale(new(0.05f), 0.5f, 3))
                .At(1, Entrance.Close(panel))
                .At(1, Node.FadeTo(0, 0.5f))));
        return panel;
    }

    protected void Show() => Appear(_clips.Opening, SoundManager.instance.SlideIn);

    /// <summary>The offer was taken. Nothing happens if the popup has gone meanwhile.</summary>
    /// <param name="seconds">Until the scene is given back.</param>
    protected void Celebrate(float seconds)
    {
        if (!Destroyed && BeginClosing(keepsScreen: true)) StartRoutine(Claim());

        IEnumerator Claim()
        {
            animator.Play(_clips.Claim);
            yield return Wait.Seconds(seconds);
            GiveBackScreen();
            yield return Wait.Seconds(0.6f);
            Node.Destroy();
        }
    }

    /// <summary>Centres the cards that are put into it.</summary>
    protected static Node GoodsRow(float top) => new("Goods", Rect.At(30, top, 540, 196)) { new Row { Gap = 12, Along = 0.5f } };

    protected static Node GoodsCard(string icon, string text, float width) => new("Card", Rect.Centre(width, 196))
    {
        new Shape(Look.Row, 32),
        ShopCards.Icon(icon, Rect.Centre(Math.Min(width - 28, 136), 104, 0, 28)),
        ShopCards.Text("Amount", Rect.Centre(width - 20, 48, 0, -58), new(Look.Heading, text), Look.Heading),
    };

    /// <summary>A price that is struck through.</summary>
    protected static Node OldPrice(BrioText text, float top)
    {
        (text.Style, text.Wrap) = (Look.Heading.In(Look.SecondInk), false);
        return new("OldPrice", Rect.At(300, top, 0, 44))
        {
            text,
            new SizeToContent { Height = false, Padding = new(8, 0) },
            new Node("Stroke", Rect.Between(0, 0.47f, 1, 0.55f)) { new Shape(Look.News, Shape.Pill) }.With(static node => node.Rotation = 4),
        };
    }
}
