namespace Marrowick.Game;

/// <summary>The turn of messages that belong to places in the game.</summary>
[Unbuilt("quests")]
public sealed class MapQContent_SwrveModals()
    : MapQContent_Unseen(ContentType.MarketingModals)
{
    /// <summary>The queue goes on.</summary>
    public void NotifyDone() { }
}
