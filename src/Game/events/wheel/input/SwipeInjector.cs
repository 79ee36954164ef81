/*
 * Runs once at start: it takes the detector on its own object and subscribes the four handlers of
 * each listener below the roots, inactive ones included. Without a detector it does nothing.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Connects the swipe detector of its object with all listeners.</summary>
public sealed class SwipeInjector : Component
{
    /// <summary>Searches the whole scene when empty.</summary>
    [Authored] internal SceneObject[] m_Roots = [];

    protected override void Started()
    {
        if (SceneObject.GetComponent<ICircularSwipeDetector>() is not { } detector)
            return;
        var roots = m_Roots.Length > 0 ? m_Roots : SceneObject.Scene?.Roots ?? [];
        foreach (var listener in roots.SelectMany(static root => root.FindAllBelow<ICircularSwipeListener>(withInactive: true)))
        {
            // Each += stores a combined delegate back through the property, so handlers added
            // earlier stay.
            detector.OnSwipeAction += listener.OnSwiped;
            detector.OnDragAction += listener.OnDragged;
            detector.OnBeginDragAction += listener.OnBeginDrag;
            detector.OnPointerClickAction += listener.OnPointerClick;
        }
    }
}
