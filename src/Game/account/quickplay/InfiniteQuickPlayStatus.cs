namespace Marrowick.Game;

/// <summary>State of quick play. All listeners share one instance.</summary>
public sealed class InfiniteQuickPlayStatus
{
    public InfiniteSession session = InfiniteSession.CreateDefault();

    public InfiniteLevelOverride levelOverride = new();

    /// <summary>Simulated response time of mock data in seconds.</summary>
    public float mockServerResponseDelay = 0.25f;

    /// <summary>Delay before the next change in seconds; 0 unless mock data is in use.</summary>
    public float addServerResponseDelay;

    /// <summary>True while a session, or mock data, is being loaded.</summary>
    public bool isPendingServerResponse;

    public bool responseSucceeded;

    /// <summary>True while the level's intro is opening or open.</summary>
    public bool isSelectionInProgress;

    /// <summary>True while the level is starting or running.</summary>
    public bool isLevelInProgress;

    /// <summary>Whether the last level played was a quick play level.</summary>
    public bool wasInfiniteLevel;

    public bool IsSelectionOrLevelInProgress() => isSelectionInProgress || isLevelInProgress;

    public override string ToString() =>
        $"{session} {levelOverride}{(isSelectionInProgress ? " Selected" : "")}"
        + (isLevelInProgress ? " Level In Progress" : "");
}
