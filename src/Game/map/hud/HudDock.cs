using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Row of buttons in town. Those that are rarely needed are behind its arrow.</summary>
public sealed class HudDock : Component
{
    [Authored] internal List<LayoutInputs> m_Rest = [];

    [Authored] internal SceneObject m_Arrow;

    /// <summary>Points to where the buttons come from or go to.</summary>
    [Authored] internal SceneObject m_ArrowIcon;

    /// <summary>Sum of the badges behind the arrow.</summary>
    [Authored] internal NotificationBadgeController m_ArrowBadge;

    /// <summary>Background of the row. A single button has none.</summary>
    [Authored] internal SceneObject m_Plate;

    private NotificationBadgeController[] m_RestBadges = [];
    private bool m_IsOpen;

    /// <summary>Opens the row in town, because somebody has named one of its buttons elsewhere.</summary>
    public static void Open() => GameState.Of<Request>().IsWaiting = true;

    public void OnArrowPressed() => m_IsOpen = !m_IsOpen;

    protected override void Created()
    {
        m_RestBadges =
            [.. m_Rest.SelectMany(static slot => slot.SceneObject.FindAllBelow<NotificationBadgeController>(withInactive: true))];
        m_ArrowBadge.NotificationCountDeterminer = () => m_IsOpen ? 0 : m_RestBadges.Sum(static badge => badge.Count);
    }

    protected override void Frame()
    {
        var request = GameState.Of<Request>();
        (m_IsOpen, request.IsWaiting) = (m_IsOpen || request.IsWaiting, false);
        // An arrow in the place of a single button would save nothing.
        var hasArrow = m_Rest.Count(static slot => slot.SceneObject.IsActive) > 1;
        var isOpen = m_IsOpen || !hasArrow;
        foreach (var slot in m_Rest)
            (slot.IsIgnored, slot.SceneObject.Transform.LocalScale) = (!isOpen, isOpen ? Vector3.One : Vector3.Zero);
        GameObjectUtils.LazySetActive(m_Arrow, hasArrow);
        m_Plate.IsActive = SceneObject.Children.Count(IsShown) > 1;
        m_ArrowIcon.Transform.LocalScale = new Vector3(isOpen ? -1 : 1, 1, 1);
    }

    private static bool IsShown(SceneObject child)
    {
        var layout = child.GetComponent<LayoutInputs>();
        return child.IsActive && (layout == null || !layout.IsIgnored);
    }

    private sealed class Request
    {
        public bool IsWaiting;
    }
}
