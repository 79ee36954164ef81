using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Mail button, shown while there are messages, so that players find those again that they have read.</summary>
public sealed class TopHud_MailButton : MapHudItemView, IHudItemInputEnableDisable
{
    /// <summary>While the button waits for the server, it beats to show that the click was taken.</summary>
    private const float BeatSeconds = 0.5f, BeatSize = 0.16f;

    [Authored] internal SceneObject[] m_MailButtonEnabledRoots = [];
    [Authored] internal AssetRequirementSet? m_InboxAssetRequirements;

    private bool m_ShowButton = true;
    private bool m_WaitingToOpenInbox;
    private float m_SecondsOfBeat;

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

    protected override void Frame()
    {
        // Ends with a whole beat.
        if (!m_WaitingToOpenInbox && m_SecondsOfBeat == 0)
            return;
        m_SecondsOfBeat += Runtime.Clock.FrameTime;
        if (m_SecondsOfBeat >= BeatSeconds)
            m_SecondsOfBeat = m_WaitingToOpenInbox ? m_SecondsOfBeat - BeatSeconds : 0;
        var size = 1 + BeatSize * MathF.Sin(MathF.PI * m_SecondsOfBeat / BeatSeconds);
        foreach (var root in m_MailButtonEnabledRoots)
            root.Transform.LocalScale = new Vector3(size, size, 1);
    }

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
