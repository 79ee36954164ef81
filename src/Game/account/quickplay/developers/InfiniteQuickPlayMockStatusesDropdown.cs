/*
 * Connects a toggle and two dropdowns to the cache's mock settings. Changes by the user go
 * directly to the cache's setters, which refresh the status. UpdateByStatus then writes the
 * cache's values back into the controls, so the cache and its selector own the selection and the
 * controls only show it.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Enables mock data and selects among it.</summary>
public sealed class InfiniteQuickPlayMockStatusesDropdown : AInfiniteQuickPlayCacheObserver
{
    [Authored] internal Toggle m_IsMockingServerResponseToggle = null!;
    [Authored] internal Dropdown m_MockSessionsDropdown = null!;
    [Authored] internal Dropdown m_MockLevelOverridesDropdown = null!;

    protected override void Enabled()
    {
        m_IsMockingServerResponseToggle.Changed.Add(CacheOrSingleton.SetIsMockingServerResponseEnabled);
        m_MockSessionsDropdown.Changed.Add(CacheOrSingleton.SelectMockSessionByIndex);
        m_MockLevelOverridesDropdown.Changed.Add(CacheOrSingleton.LevelOverrideSelector.SelectMockLevelOverrideByIndex);
    }

    protected override void Disabled()
    {
        // Delegates made from the same method and object are equal, so these match the ones added
        // in Enabled as long as CacheOrSingleton returns the same cache.
        m_IsMockingServerResponseToggle.Changed.Remove(CacheOrSingleton.SetIsMockingServerResponseEnabled);
        m_MockSessionsDropdown.Changed.Remove(CacheOrSingleton.SelectMockSessionByIndex);
        m_MockLevelOverridesDropdown.Changed.Remove(
            CacheOrSingleton.LevelOverrideSelector.SelectMockLevelOverrideByIndex);
    }

    protected override void UpdateByStatus(InfiniteQuickPlayStatus status)
    {
        var (cache, selector) = (CacheOrSingleton, CacheOrSingleton.LevelOverrideSelector);
        var isMocking = cache.IsMockingServerResponseEnabled();
        m_IsMockingServerResponseToggle.IsChecked = isMocking;
        // Does not depend on isMocking, unlike the dropdowns, because this toggle is the way to
        // switch mocking on.
        m_IsMockingServerResponseToggle.IsInteractable = !status.isPendingServerResponse;
        // Both lists are filled on every update with the index from the cache, which is -1 when
        // there are no samples.
        DropdownUtils.PopulateOptionsFromObjects(
            cache.GetMockSessions(), cache.GetSelectedIndexOfMockSessions(), m_MockSessionsDropdown, this);
        DropdownUtils.PopulateOptionsFromObjects(
            selector.GetMockLevelOverrides(), selector.GetSelectedIndexOfMockLevelOverrides(),
            m_MockLevelOverridesDropdown, this);
        // With a delay of 0.25, choosing a sample locks both dropdowns at the first notification
        // and unlocks them at the second, a quarter of a second later.
        m_MockSessionsDropdown.IsInteractable = isMocking && !status.isPendingServerResponse;
        m_MockLevelOverridesDropdown.IsInteractable = isMocking && !status.isPendingServerResponse;
    }
}
