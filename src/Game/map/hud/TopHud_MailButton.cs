using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Mail button, shown while there are messages, so that players find those again that they have read.</summary>
public sealed class TopHud_MailButton : MapHudItemView, IHudItemInputEnableDisable
{
    [Authored] internal SceneObject[] m_MailButtonEnabledRoots = [];
    [Authored] internal AssetRequirementSet? m_InboxAssetRequirements;

    private bool m_ShowButton = true;
    private bool m_WaitingToOpenInbox;

    public void EnableInput(bool enable)
    {
        if (m_ShowButton == enable)
            return;
        m_ShowButton = enable;
        UpdateButtonVisibility();
    }

    public void UpdateButtonVisibility() => GameObjectUtils.LazySetActive(
        m_MailButtonEnabledRoots,
        InboxManager.Instance.Messages is { Count: > 0 }
        && m_InboxAssetRequirements != null && m_InboxAssetRequirements.IsLoaded() && m_ShowButton);

    /// <summary>Opens the inbox after synchronizing. If that fails, the player can tap again.</summary>
    public void OnButtonTapped()
    {
        AudioManager.Instance.PlaySound("event:/sfx/map/common_ui/tap_green_play_on_map");
        if (m_WaitingToOpenInbox)
            return;
        m_WaitingToOpenInbox = true;
        if (!InboxManager.Instance.SyncInbox(forceSync: true, () => m_WaitingToOpenInbox = false))
            m_WaitingToOpenInbox = false;
    }

    protected override void Enabled() => InboxManager.Instance.onInboxSynced += OnInboxSynced;

    protected override void Started() => UpdateButtonVisibility();

    protected override void Disabled() => InboxManager.Instance.onInboxSynced -= OnInboxSynced;

    private void OnInboxSynced()
    {
        UpdateButtonVisibility();
        if (!m_WaitingToOpenInbox)
            return;
        m_WaitingToOpenInbox = false;
        OpenInbox();
    }

    private void OpenInbox()
    {
        if (IsFree(OpenInbox, []))
            SceneManager.Instance.PushScene(ScenePaths.kInboxModal);
    }
}
