namespace Marrowick.Engine;

public class Button : Control
{
    /// <summary>Code may raise it too, whether the player could press the button or not.</summary>
    public EventList Clicked = new();

    protected internal override void PointerClicked(PointerEvent pointer)
    {
        if (CanBeUsed)
            Clicked.Raise();
    }
}
