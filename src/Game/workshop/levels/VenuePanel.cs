/*
 * Checks the scene manager each frame and keeps one copy of the template while gameplay runs, no
 * transition is under way and the bottom loaded scene is a venue.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Creates a panel for each level, and removes it at the end.</summary>
public sealed class VenuePanel : Component
{
    [Authored] internal SceneObject m_Template = null!;

    private Scene? m_Venue;
    private SceneObject? m_Made;

    protected override void Frame()
    {
        var scenes = SceneManager.Instance;
        var venue = scenes.GameplayInProgress && !scenes.IsTransitioning
            && scenes.GetBottomLoadedScene() is { } bottom && VenueSceneUtils.IsVenue(bottom)
                ? bottom
                : null;
        // Only a change goes further, so a venue that stays loaded keeps its copy.
        if (venue == m_Venue)
            return;
        m_Venue = venue;
        // The old copy goes first, because one venue can directly follow another.
        if (m_Made != null)
            m_Made.Destroy();
        m_Made = venue is null ? null : m_Template.CopyUnder(SceneObject);
    }
}
