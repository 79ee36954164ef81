using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Hides its object until the level that introduces it is unlocked.</summary>
public sealed class VisibleFromLevel : Component
{
    [Authored] internal int m_VenueId = 1;
    [Authored] internal int m_ChapterId;
    [Authored] internal int m_LevelId;

    protected override void Created() =>
        SceneObject.IsActive = LevelSelectionController.IsFiniteLevelUnlocked(m_VenueId, m_ChapterId, m_LevelId);
}
