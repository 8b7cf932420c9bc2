namespace Lumo;

/// <summary>A component whose node takes touches. Implement the notices that matter; the nearest one at or above the touched node gets each.</summary>
public interface ITouchTarget;

public interface IPointerDown : ITouchTarget { void OnPointerDown(Touch touch); }

public interface IPointerUp : ITouchTarget { void OnPointerUp(Touch touch); }

/// <summary>Down and up on the same object, whatever the hand shook in between.</summary>
public interface IPointerClick : ITouchTarget
{
    /// <summary>Quick clicks in one place go on to the next object of this kind that comes there, such as another month's arrow.</summary>
    bool EveryClickCounts => false;

    void OnPointerClick(Touch touch);
}

public interface IPointerEnter : ITouchTarget { void OnPointerEnter(); }

public interface IPointerExit : ITouchTarget { void OnPointerExit(); }

/// <summary>
/// Every movement of a press. An object that took the press itself hears of it at once; one further up (a scroll area
/// round buttons) only after some way, and takes the press away from the button then.
/// </summary>
public interface IPointerDrag : ITouchTarget
{
    void OnDragStart(Touch touch);

    void OnDrag(Touch touch);

    void OnDragEnd(Touch touch);
}

/// <summary>The mouse wheel: lines, up is positive.</summary>
public interface IPointerScroll : ITouchTarget { void OnScroll(float lines); }
