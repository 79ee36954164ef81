namespace Marrowick.Game;

/// <summary>The turn of messages that belong to places in the game.</summary>
[Unbuilt("quests")]
public sealed class MapQContent_SwrveModals : IContent
{
    /// <summary>The queue goes on.</summary>
    public void NotifyDone() { }

    /// <summary>Nobody waits for it.</summary>
    public void Skip() { }
}
