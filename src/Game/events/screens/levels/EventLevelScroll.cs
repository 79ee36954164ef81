using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The row in which the levels of an event lie. Where it is let go, the nearest one is chosen.</summary>
public sealed class EventLevelScroll : ScrollView
{
    [Authored] internal EventLevelSelectModal? m_Modal;

    protected override void DragStarted(PointerEvent pointer)
    {
        base.DragStarted(pointer);
        if (m_Modal != null)
            m_Modal.OnLevelScrollBeginDrag();
    }

    protected override void DragEnded(PointerEvent pointer)
    {
        base.DragEnded(pointer);
        if (m_Modal != null)
            m_Modal.OnLevelScrollEndDrag();
    }
}
