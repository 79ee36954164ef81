/*
 * Fetches the messages on a tap, with map input blocked meanwhile, and then shows the inbox or
 * opens the lid. OnMapTap starts the wait, and Open, the callback of the sync, ends it through
 * LetGo. Destroyed also calls LetGo, so the block doesn't outlive the mailbox.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Mailbox in town. It opens the inbox; if there are no messages, only its lid opens.</summary>
public sealed class MapInboxButton : MapTap
{
    [Authored] internal SceneObject punchRoot;
    [Authored] internal Animator animator;

    /// <summary>Input that is blocked until the messages are loaded.</summary>
    private MapInput? m_HeldInput;
    private bool m_IsWaiting;

    private static InboxManager Inbox => InboxManager.Instance;

    public override bool OnMapTap(Event tapEvent, Vector2 hitPt)
    {
        if (tapEvent != Event.Tap)
            return false;
        MapTapUtils.Punch(punchRoot, 0.4f);
        // Another tap during the wait only punches, so the input is not disabled twice.
        if (m_IsWaiting)
            return true;
        m_IsWaiting = true;
        // Kept so that LetGo releases the same input that was blocked, even if the town has
        // another one by then.
        m_HeldInput = MapSceneManager.Instance.mapInput;
        if (m_HeldInput != null)
            m_HeldInput.PushDisable();
        // If the sync reports false, Open runs at once with the messages at hand, which ends the
        // wait.
        if (!Inbox.SyncInbox(forceSync: true, Open))
            Open();
        return true;
    }

    protected override void Enabled() => Inbox.SyncInbox();

    protected override void Frame()
    {
        if (m_IsWaiting)
            MapTapUtils.Punch(punchRoot, 0.4f);
    }

    protected override void Destroyed() => LetGo();

    private void LetGo()
    {
        if (m_HeldInput != null)
            m_HeldInput.PopDisable();
        (m_HeldInput, m_IsWaiting) = (null, false);
    }

    private void Open()
    {
        // Ignores a callback that arrives after the wait has ended, for example once the mailbox
        // is destroyed.
        if (!m_IsWaiting)
            return;
        LetGo();
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive");
        if (Inbox.Messages is { Count: > 0 })
        {
            SceneManager.Instance.PushScene(ScenePaths.kInboxModal);
            AudioManager.Instance.PlaySound("event:/sfx/map/common_ui/tap_green_play_on_map");
        }
        else if (animator.CurrentState()?.Name == "Closed")
        {
            // Only a closed lid gets the sound and the trigger, so tapping an open mailbox doesn't
            // replay them.
            AudioManager.Instance.PlaySound("event:/sfx/store/store_info_bubble");
            animator.SetTrigger("open");
        }
    }
}
