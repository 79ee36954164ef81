namespace Marrowick.Game;

/// <summary>How quick play stands. All listeners get the same record.</summary>
public sealed class InfiniteQuickPlayStatus
{
    public InfiniteSession session = InfiniteSession.CreateDefault();

    /// <summary>The level to play next.</summary>
    public InfiniteLevelOverride levelOverride = new();

    /// <summary>Seconds that a sample takes to arrive.</summary>
    public float mockServerResponseDelay = 0.25f;

    /// <summary>That of the next change: 0 unless samples are shown.</summary>
    public float addServerResponseDelay;

    /// <summary>The server has been asked for a session, or a sample is on its way.</summary>
    public bool isPendingServerResponse;

    public bool responseSucceeded;

    /// <summary>The player has chosen the level: its intro is open, or on its way.</summary>
    public bool isSelectionInProgress;

    /// <summary>The level is being started or played.</summary>
    public bool isLevelInProgress;

    /// <summary>The level just played was dealt by the server.</summary>
    public bool wasInfiniteLevel;

    public bool IsSelectionOrLevelInProgress() => isSelectionInProgress || isLevelInProgress;

    public override string ToString() =>
        $"{session} {levelOverride}{(isSelectionInProgress ? " Selected" : "")}"
        + (isLevelInProgress ? " Level In Progress" : "");
}
