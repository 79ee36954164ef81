/*
 * Marks the linked entity of each listed object as swiped when the button is clicked, skipping
 * objects without one. The handler is attached only while the component is enabled.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Simulates swiping over all of its objects with one click.</summary>
public sealed class SwipeAllButton : Component
{
    [Authored] internal Button m_SwipeAllButton;
    [Authored] internal SceneObject[] m_ObjectsToSwipe = [];

    protected override void Enabled() => m_SwipeAllButton.Clicked.Add(SwipeAll);

    protected override void Disabled() => m_SwipeAllButton.Clicked.Remove(SwipeAll);

    private void SwipeAll()
    {
        foreach (var swiped in m_ObjectsToSwipe)
            GameEntityLink.GetLinkedEntity(swiped)?.ReplaceSwiped(null);
    }
}
