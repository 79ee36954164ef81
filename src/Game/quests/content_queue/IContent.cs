namespace Marrowick.Game;

/// <summary>Something that waits to be shown on the town map.</summary>
public interface IContent
{
    ContentType Type { get; }

    /// <summary>It could be shown now.</summary>
    bool CanConsume { get; }

    /// <summary>Asked in each frame while it is shown. False ends its turn.</summary>
    bool IsActive { get; }

    /// <summary>Each frame, also while it waits.</summary>
    void Tick(bool isUpcomingContent);

    /// <summary>It will never be shown; whoever waits for its end must hear that.</summary>
    void Skip();

    /// <summary>Its turn has come.</summary>
    /// <returns>False when it has nothing to show after all.</returns>
    bool Consume();
}
