/*
 * Works out which modes the play button can lead to, and does so again whenever VIP, quick play or
 * player data report a change. The constructor only subscribes, so the first result comes with the
 * first event or a direct call to UpdateActiveMode. The owner must call Dispose, or the event
 * sources keep calling this object.
 */
namespace Marrowick.Game;

/// <summary>Updates the destinations of the play button.</summary>
public sealed class OnModeChangedQuickPlayActivator : IDisposable
{
    private readonly QuickPlayModeLinks m_ModeLinks;
    private readonly IVIPUnlockable m_VIP;
    private readonly InfiniteQuickPlayCache m_Cache;

    public OnModeChangedQuickPlayActivator(QuickPlayModeLinks modeLinks, IVIPUnlockable vip, InfiniteQuickPlayCache cache)
    {
        (m_ModeLinks, m_VIP, m_Cache) = (modeLinks, vip, cache);
        m_VIP.OnSessionRefreshed += UpdateActiveMode;
        m_VIP.OnVIPEventUpdated += UpdateActiveMode;
        m_VIP.OnVIPLevelsUnlocked += OnVIPLevelsUnlocked;
        m_Cache.OnStatusUpdated += OnStatusUpdated;
        // The player may buy a restaurant.
        PlayerDataController.Instance.OnUpdated += UpdateActiveMode;
    }

    public void UpdateActiveMode()
    {
        m_ModeLinks.StoryMode.ModeEnabled = true;
        var isAfterStory = m_Cache.IsUnlockedAndPopulated();
        // Unlocked quick play rules out VIP, and a newly bought level holds quick play back. With
        // both conditions true, only story mode stays enabled.
        m_ModeLinks.VIPMode.ModeEnabled = m_VIP.IsUnlockedAndPopulated() && !isAfterStory;
        m_ModeLinks.InfiniteMode.ModeEnabled = isAfterStory && VenueProgressUtils.FindNewBoughtLevel() is null;
        // Comes last because the links should see the three flags already set.
        m_ModeLinks.UpdateActiveMode();
    }

    public void Dispose()
    {
        m_VIP.OnSessionRefreshed -= UpdateActiveMode;
        m_VIP.OnVIPEventUpdated -= UpdateActiveMode;
        m_VIP.OnVIPLevelsUnlocked -= OnVIPLevelsUnlocked;
        m_Cache.OnStatusUpdated -= OnStatusUpdated;
        if (PlayerDataController.InstanceOrNull is { } player)
            player.OnUpdated -= UpdateActiveMode;
    }

    private void OnVIPLevelsUnlocked(bool areUnlocked) => UpdateActiveMode();

    private void OnStatusUpdated(InfiniteQuickPlayStatus status) => UpdateActiveMode();
}
