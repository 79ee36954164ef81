namespace Marrowick.Game;

/// <summary>Something that waits for its turn on the town map, is shown, and then makes way for the next.</summary>
public interface IContent
{
    ContentType Type { get; }

    /// <summary>Once per frame, while it waits and while it is shown.</summary>
    void Tick(bool isUpcomingContent) { }

    /// <summary>Whether it could be shown now.</summary>
    bool CanConsume();

    /// <summary>It will never be shown; whoever waits for its end must hear that.</summary>
    void Skip() { }

    /// <summary>Its turn has come.</summary>
    /// <returns>False when there is nothing to show after all.</returns>
    bool Consume();

    /// <summary>Asked once per frame while it has its turn, which ends with the first no.</summary>
    bool IsActive();
}
