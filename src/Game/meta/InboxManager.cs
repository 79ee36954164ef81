namespace Marrowick.Game;

/// <summary>Keeps the player's letters. Nobody writes to him yet.</summary>
[Unbuilt("days")]
public sealed class InboxManager : ASingleton<InboxManager>
{
    /// <summary>The server has told of letters.</summary>
    public event Action onInboxSynced
    {
        add { }
        remove { }
    }

    public int NumUnreadMessages() => 0;

    public void UpdateMessages(Message[]? messages) { }

    /// <returns>Whether the server was asked.</returns>
    public bool SyncInbox(bool forceSync = false) => false;
}
