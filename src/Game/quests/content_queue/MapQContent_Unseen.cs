namespace Marrowick.Game;

/// <summary>Something that the town has no way to show yet. Its turn is over at once.</summary>
[Unbuilt("quests")]
public abstract class MapQContent_Unseen(ContentType type) : IContent
{
    public ContentType Type => type;

    public bool CanConsume => true;

    public bool IsActive => false;

    public void Tick(bool isUpcomingContent) { }

    /// <summary>Nobody waits for it.</summary>
    public void Skip() { }

    public bool Consume() => false;
}
