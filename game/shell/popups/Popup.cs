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

    /// <summary>It was closed: the next opening makes a new one.</summary>
    public bool Closing { get; private set; }

    /// <summary>A tap beside it closes it.</summary>
    public virtual bool ClosesOnDimTap => false;

    /// <summary>It is closed when the level behind it ends.</summary>
    public virtual bool ClosesAtLevelEnd => false;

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
        Node.Add(panel);
        Node.Add(animator.Clip(opening, () => Entrance.Open(panel)).Clip(closing, () => Entrance.Close(panel)));
        return panel;
    }

    /// <summary>For a panel that leaves the shop or the settings open behind it: it darkens them itself, unless the hub does already.</summary>
    protected void AddOverOwnDim(Node panel, string opening, string closing)
    {
        var dim = new Node("Dim", Rect.Fill) { new Dim() };
        dim.Active = !PopupManager.instance.Dimmer.IsOn;
        Node.Add(dim);
        Node.Add(panel);
        Node.Add(animator.Clip(opening, () => Entrance.Open(panel, dim)).Clip(closing, () => Entrance.Close(panel, dim)));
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
    }

    /// <summary>False if it was closed before: nothing happens twice.</summary>
    protected bool BeginClosing()
    {
        if (Closing) return false;
        Node.TakesTouches = false;
        return Closing = true;
    }

    protected IEnumerator Vanish(string clip, float seconds = GoneAfter)
    {
        animator.Play(clip);
        yield return Wait.Seconds(seconds);
        Node.Active = false;
        Node.Destroy();
    }
}
