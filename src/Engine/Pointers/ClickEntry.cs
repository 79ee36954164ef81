namespace Marrowick.Engine;

/// <summary>Hears every click on its object, also one on a button that cannot be used.</summary>
public sealed class ClickEntry : Component
{
    public EventList<PointerEvent> Clicked = new();

    protected internal override void PointerClicked(PointerEvent pointer) => Clicked.Raise(pointer);
}
