namespace Marrowick.Game;

/// <summary>Keeps the statistics of the running level, also through a pause or an early end of the game.</summary>
public sealed class LevelFinishStatsController
{
    public const string kSavePath = "/levelfinishstats";

    /// <summary>The running level's report is not saved; falls back when the level ends.</summary>
    public bool NextLevelSaveDisabled { get; set; }

    public LevelFinishStats Stats { get; private set; } = new();
}
