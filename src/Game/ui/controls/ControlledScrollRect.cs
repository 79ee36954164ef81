using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>List that can only be scrolled while its screen allows it.</summary>
public sealed class ControlledScrollRect : ScrollView
{
    public bool m_CanDrag;

    protected override void DragStarted(PointerEvent pointer)
    {
        if (m_CanDrag)
            base.DragStarted(pointer);
    }

    protected override void Dragged(PointerEvent pointer)
    {
        if (m_CanDrag)
            base.Dragged(pointer);
    }
}
