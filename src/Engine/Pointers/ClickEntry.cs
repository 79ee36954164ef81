namespace Marrowick.Engine;

/// <summary>Raises an event for every click on its object, even when a button there is disabled.</summary>
public sealed class ClickEntry : Component
{
    public EventList<PointerEvent> Clicked = new();

    protected internal override void PointerClicked(PointerEvent pointer) => Clicked.Raise(pointer);
}
