/*
 * Sends both ways in which a player moves the row, a drag and a turn of the wheel, through one
 * method that cancels the store's autoscroll after the base class has handled the input.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Scrollable row of stalls. Dragging it stops the automatic scrolling.</summary>
public sealed class GlobalStoreScrollRect : ScrollView
{
    [Authored] internal AGlobalStore m_GlobalStore;

    public void OnBeginDrag() => m_GlobalStore.CancelAutoscroll();

    protected override void DragStarted(PointerEvent pointer)
    {
        base.DragStarted(pointer);
        OnBeginDrag();
    }

    protected override void WheelTurned(PointerEvent pointer)
    {
        base.WheelTurned(pointer);
        OnBeginDrag();
    }
}
