using System.Collections;
using Lumo;

/// <summary>
/// What the hub opens: a panel that comes with a sound and a clip, and that is gone for good a moment after it was closed.
/// </summary>
public abstract class Popup : Component
{
    /// <summary>Game seconds from closing to the end of most popups.</summary>
    protected const float GoneAfter = 0.7f;

    public readonly Animator animator = new();

    /// <summary>What it needs of the screen; the hub says so when it makes the popup.</summary>
    internal readonly ScreenNeeds Needs = new();

    private Node? _dim;

    /// <summary>It was closed: the next opening makes a new one.</summary>
    public bool Closing { get; private set; }

    /// <summary>It is open, or is closing and still hands something over.</summary>
    public bool HasScreen => Needs.Live;

    /// <summary>A tap beside it closes it.</summary>
    public virtual bool ClosesOnDimTap => false;

    /// <summary>It is closed when the level behind it ends.</summary>
    public virtual bool ClosesAtLevelEnd => false;

    protected sealed override void OnCreate() => Node.Add(Needs);

    /// <summary>What the back key does with it.</summary>
    public abstract void Close();

    /// <summary>The panel with an icon above a heading, a text and buttons; its clips are the popup's opening and closing.</summary>
    protected Node Make(string icon, BrioText header, BrioText info, string opening, string closing, float height = 470)
    {
        header.MaxLines = 1;
        var panel = new Node("Panel", Rect.OnScreen(75, 446 - (height - 470) / 2, 600, height))
        {
            new Panel(icon),
            new Node("Header", Rect.At(48, 124, 504, 56)) { header },
            new Node("Info", Rect.At(48, 186, 504, 126)) { info },
        };
        AddPanel(panel, opening, closing);
        return panel;
    }

    /// <summary>Adds a panel with the usual clips for opening and closing.</summary>
    protected void AddPanel(Node panel, string opening, string closing)
    {
        Node.Add(panel);
        Node.Add(animator.Clip(opening, () => Entrance.Open(panel)).Clip(closing, () => Entrance.Close(panel)));
    }

    /// <summary>A button in the panel's last line, by its distance from the side.</summary>
    protected static Node Button(float x, float width, BrioButton button, float panelHeight = 470) =>
        new(button.text.Text, Rect.At(x, panelHeight - 132, width, 88)) { button };

    protected void Appear(string clip, Action? sound)
    {
        sound?.Invoke();
        Node.Scale = new(1);
        Node.Active = true;
        animator.Play(clip);
        StartRoutine(DarkenWhatLiesUnder());
    }

    /// <summary>
    /// The scene's dim lies below all popups, so it serves only the lowest. Any other gets a dim of its own, unless it is a
    /// whole screen that stops touches itself.
    /// </summary>
    private IEnumerator DarkenWhatLiesUnder()
    {
        // In this frame the scene's dim may still come, or a popup go that this one replaces.
        yield return Wait.EndOfFrame;
        if (Closing || _dim is not null || Node.BlocksTouches || PopupManager.instance.DimsSceneFor(this)) yield break;
        Node.Add(_dim = new Node("Dim", Rect.Fill) { new Dim(() => PopupManager.instance.FadePanelOnClick()) });
        _dim.SetAsFirstSibling();
        _dim.Alpha = 0;
        _dim.FadeTo(1, Look.DimTime);
    }

    /// <param name="keepsScreen">It still hands something over, and calls <see cref="GiveBackScreen"/> afterwards or ends.</param>
    /// <returns>False if it was closed before: nothing happens twice.</returns>
    protected bool BeginClosing(bool keepsScreen = false)
    {
        if (Closing) return false;
        Closing = true;
        Node.TakesTouches = false;
        _dim?.FadeTo(0, Look.DimTime);
        if (!keepsScreen) GiveBackScreen();
        return true;
    }

    protected void GiveBackScreen() => Needs.Enabled = false;

    protected IEnumerator Vanish(string clip, float seconds = GoneAfter)
    {
        animator.Play(clip);
        yield return Wait.Seconds(seconds);
        Node.Active = false;
        Node.Destroy();
    }
}
