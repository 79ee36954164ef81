using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Scrolling row of an event's levels. It snaps to the nearest one when released.</summary>
public sealed class EventLevelScroll : ScrollView
{
    [Authored] internal EventLevelSelectModal m_Modal;

    protected override void DragStarted(PointerEvent pointer)
    {
        base.DragStarted(pointer);
        m_Modal.OnLevelScrollBeginDrag();
    }

    protected override void DragEnded(PointerEvent pointer)
    {
        base.DragEnded(pointer);
        m_Modal.OnLevelScrollEndDrag();
    }
}
