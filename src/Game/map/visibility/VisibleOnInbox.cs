/*
 * Sets its object's active state from the unread count at start, whenever the inbox has synced and
 * whenever the scene stack changes.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Visible while there are unread messages.</summary>
public sealed class VisibleOnInbox : Component
{
    public void InboxUpdated() => SceneObject.IsActive = InboxManager.Instance.NumUnreadMessages() > 0;

    public void OnSceneStackChanged() => InboxUpdated();

    protected override void Created() => SceneManager.Instance.OnStackModified += OnSceneStackChanged;

    protected override void Started()
    {
        InboxManager.Instance.onInboxSynced += InboxUpdated;
        InboxUpdated();
    }

    protected override void Destroyed()
    {
        SceneManager.Instance.OnStackModified -= OnSceneStackChanged;
        // The inbox manager may already be gone when this object is destroyed, and then there is
        // nothing to unsubscribe from.
        if (InboxManager.InstanceOrNull is { } inbox)
            inbox.onInboxSynced -= InboxUpdated;
    }
}
