namespace Marrowick.Game;

/// <summary>Closes the intro of quick play when the server deals another level than the one that it shows.</summary>
public sealed class InfiniteLevelSelectionInProgress : AInfiniteQuickPlayCacheObserver
{
    private LevelSelection m_Shown;

    protected override void Created()
    {
        // Opened outside of the game, it has no level to show.
        if (!SessionManager.Instance.IsLoggedIn)
            return;
        InfiniteQuickPlayLevelSelector.Instance.ReselectLevel();
        // The answer that has led here may have dealt another one already.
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
