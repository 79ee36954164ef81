using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Takes the boards off a restaurant in town as soon as the player may go there.</summary>
public sealed class MapVenueOpening : Component
{
    [Authored] internal int m_VenueId;
    [Authored] internal SpriteRenderer m_House = null!;

    /// <summary>The house as it looks then.</summary>
    [Authored] internal Sprite m_Open = null!;

    [Authored] internal SceneObject m_OpenSign = null!;
    [Authored] internal SceneObject m_ClosedSign = null!;

    private bool m_IsOpen;

    /// <summary>The server may take a report late, while the player is in town.</summary>
    protected override void Frame()
    {
        if (m_IsOpen || !SessionManager.Instance.IsConfigLoaded
            || !LevelSelectionController.IsFiniteChapterUnlocked(m_VenueId, 1))
            return;
        m_IsOpen = true;
        (m_House.Sprite, m_House.Colour) = (m_Open, Colour.White);
        m_OpenSign.IsActive = true;
        m_ClosedSign.IsActive = false;
    }
}
