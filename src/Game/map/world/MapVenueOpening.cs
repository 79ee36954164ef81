using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Removes the boards from a restaurant in town once it is unlocked.</summary>
public sealed class MapVenueOpening : Component
{
    [Authored] internal int m_VenueId;
    [Authored] internal SpriteRenderer m_House = null!;

    [Authored] internal Sprite m_Open = null!;

    [Authored] internal SceneObject m_OpenSign = null!;
    [Authored] internal SceneObject m_ClosedSign = null!;

    private bool m_IsOpen;

    /// <summary>Checks every frame, since a delayed level report may unlock it while the player is in town.</summary>
    protected override void Frame()
    {
        if (m_IsOpen || !SessionManager.Instance.IsConfigLoaded
            || !LevelSelectionController.IsFiniteChapterUnlocked(m_VenueId, 1))
            return;
        // Its price goes before the boards do.
        m_ClosedSign.IsActive = false;
        if (MapQContent_RestaurantRowVenueUnlock.IsAwaited(m_VenueId))
            return;
        m_IsOpen = true;
        (m_House.Sprite, m_House.Colour) = (m_Open, Colour.White);
        m_OpenSign.IsActive = true;
    }
}
