using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Replaces the stars in levels of the running episode, whose stars are not permanent.</summary>
public sealed class EpisodeStarSelect : Component
{
    [Authored] internal SceneObject m_EpisodeStars;
    [Authored] internal SceneObject m_PermanentUnlockStars;

    protected override void Started()
    {
        if (LevelSelectionController.Instance.SelectedLevel is not { } level || !EpisodeLevelUtils.IsEpisodeLevel(level))
            return;
        var isRunning = EpisodeLevelUtils.IsActiveEpisodeChapter(level.venueId, level.chapterId);
        GameObjectUtils.LazySetActive(m_EpisodeStars, isRunning);
        GameObjectUtils.LazySetActive(m_PermanentUnlockStars, !isRunning);
    }
}
