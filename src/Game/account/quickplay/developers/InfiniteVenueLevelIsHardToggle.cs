/*
 * Ties a toggle to the level override selector in both directions: a change of the toggle goes to
 * SetDifficultyIsHard, and each status update writes the current level's difficulty back. Whether
 * it can be used depends on the cache's IsMockingInteractable.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Restricts quick play to hard or normal levels.</summary>
public sealed class InfiniteVenueLevelIsHardToggle : AInfiniteQuickPlayCacheObserver
{
    [Authored] internal Toggle m_IsHardToggle = null!;

    protected override void Enabled() =>
        m_IsHardToggle.Changed.Add(CacheOrSingleton.LevelOverrideSelector.SetDifficultyIsHard);

    protected override void Disabled() =>
        m_IsHardToggle.Changed.Remove(CacheOrSingleton.LevelOverrideSelector.SetDifficultyIsHard);

    protected override void UpdateByStatus(InfiniteQuickPlayStatus status)
    {
        m_IsHardToggle.IsChecked = status.levelOverride.currentLevelHard;
        m_IsHardToggle.IsInteractable = CacheOrSingleton.IsMockingInteractable();
    }
}
