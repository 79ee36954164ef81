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
    }

    public void UpdateActiveMode()
    {
        m_ModeLinks.StoryMode.ModeEnabled = true;
        m_ModeLinks.VIPMode.ModeEnabled = m_VIP.IsUnlockedAndPopulated();
        m_ModeLinks.InfiniteMode.ModeEnabled = m_Cache.IsUnlockedAndPopulated();
        m_ModeLinks.UpdateActiveMode();
    }

    public void Dispose()
    {
        m_VIP.OnSessionRefreshed -= UpdateActiveMode;
        m_VIP.OnVIPEventUpdated -= UpdateActiveMode;
        m_VIP.OnVIPLevelsUnlocked -= OnVIPLevelsUnlocked;
        m_Cache.OnStatusUpdated -= OnStatusUpdated;
    }

    private void OnVIPLevelsUnlocked(bool areUnlocked) => UpdateActiveMode();

    private void OnStatusUpdated(InfiniteQuickPlayStatus status) => UpdateActiveMode();
}
