using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Lets all who want to know hear of the swipes on its object.</summary>
public sealed class SwipeInjector : Component
{
    /// <summary>None: all of the scene.</summary>
    [Authored] internal SceneObject[] m_Roots = [];

    protected override void Started()
    {
        if (SceneObject.GetComponent<ICircularSwipeDetector>() is not { } detector)
            return;
        var roots = m_Roots.Length > 0 ? m_Roots : SceneObject.Scene?.Roots ?? [];
        foreach (var listener in roots.SelectMany(static root => root.FindAllBelow<ICircularSwipeListener>(withInactive: true)))
        {
            detector.OnSwipeAction += listener.OnSwiped;
            detector.OnDragAction += listener.OnDragged;
            detector.OnBeginDragAction += listener.OnBeginDrag;
            detector.OnPointerClickAction += listener.OnPointerClick;
        }
    }
}
