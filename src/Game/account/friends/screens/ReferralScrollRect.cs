/*
 * Lets the base class handle each drag first and raises its own event afterwards, so that
 * listeners run once the scroll view has processed the same pointer input.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>List of friends. Raises an event when the player scrolls.</summary>
public sealed class ReferralScrollRect : ScrollView
{
    public event Action? OnDragStarted;

    public event Action? OnDragUpdated;

    protected override void DragStarted(PointerEvent pointer)
    {
        base.DragStarted(pointer);
        InvokeUtils.ProtectedInvoke(OnDragStarted);
    }

    protected override void Dragged(PointerEvent pointer)
    {
        base.Dragged(pointer);
        InvokeUtils.ProtectedInvoke(OnDragUpdated);
    }
}
