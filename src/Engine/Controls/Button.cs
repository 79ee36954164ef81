namespace Marrowick.Engine;

public class Button : Control
{
    /// <summary>Raised by clicks. Code may raise it, too, even when the player cannot use the button.</summary>
    public EventList Clicked = new();

    protected internal override void PointerClicked(PointerEvent pointer)
    {
        if (CanBeUsed)
            Clicked.Raise();
    }
}
