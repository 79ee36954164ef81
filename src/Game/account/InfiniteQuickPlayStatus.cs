namespace Marrowick.Game;

/// <summary>How the endless run of levels stands.</summary>
public sealed class InfiniteQuickPlayStatus
{
    public InfiniteSession session = InfiniteSession.CreateDefault();

    /// <summary>The level to play next.</summary>
    public InfiniteLevelOverride levelOverride = new();

    /// <summary>The level just played belonged to the run.</summary>
    public bool wasInfiniteLevel;

    /// <summary>Nothing chooses or starts one of its levels yet.</summary>
    [Unbuilt("endless")]
    public bool IsSelectionOrLevelInProgress() => false;
}
