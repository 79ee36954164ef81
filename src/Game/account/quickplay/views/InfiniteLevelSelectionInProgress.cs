namespace Marrowick.Game;

/// <summary>Closes the quick play intro when the server has chosen another level than the one shown.</summary>
public sealed class InfiniteLevelSelectionInProgress : AInfiniteQuickPlayCacheObserver
{
    private LevelSelection m_Shown;

    protected override void Created()
    {
        // Without a login there is no level to show, for example in previews.
        if (!SessionManager.Instance.IsLoggedIn)
            return;
        InfiniteQuickPlayLevelSelector.Instance.ReselectLevel();
        // The response that opened this screen may already contain the next level.
        m_Shown = new LevelSelection(
            LevelSelectionController.Instance.SelectedLevel?.Path ?? LevelPath.Undefined, Level.LevelType.infinite);
        base.Created();
    }

    protected override void UpdateByStatus(InfiniteQuickPlayStatus status)
    {
        if (CacheOrSingleton.IsUnlockedAndPopulated() && status.levelOverride.currentLevelSelection == m_Shown)
            return;
        Cache = null;
        LevelSelectionController.Instance.DeselectVenue();
        SceneManager.Instance.PopScene(SceneObject.Scene, allowWhenTransitioning: true);
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        InfiniteQuickPlayCache.Instance.SetIsSelectionInProgress(false);
        MapSceneManager.PopDisable(MapQueuePauseSource.InfiniteQuickPlayLevelSelector);
    }
}
