/*
 * Eases a story level once the player has tried it at least three times without winning a star.
 * Find compares the saved progress with that limit and takes the values from the difficulty table;
 * the switches for other kinds of help stay off.
 */
namespace Marrowick.Server;

/// <summary>Help for players who repeatedly fail a level.</summary>
internal sealed record DifficultyModifiers(
    bool SingleLevelCasualPlayer, double LevelTimerMultiplier, int FrenzyPointsThreshold)
{
    /// <summary>Number of attempts without a star after which help begins.</summary>
    private const int Tries = 3;

    public bool DynamicDifficultyEnabled => false;

    public bool CasualPlayer => false;

    public bool LapsedPlayerDynamicDifficultyEnabled => false;

    public bool LapsedPlayer => false;

    public bool SingleLevelCasualDynamicDifficultyEnabled => SingleLevelCasualPlayer;

    public bool SuperCasualDynamicDifficultyEnabled => false;

    public bool SuperCasualPlayer => false;

    /// <summary>Modifiers for the next attempt.</summary>
    public static DifficultyModifiers Find(Turn turn, LevelPath level)
    {
        var rules = turn.Rules.Get<DifficultyTable>();
        var progress = turn.State<LevelState>().Find(level);
        // Three attempts without a star bring help; two attempts, a single star or no progress at
        // all leave the timer at 1 and the usual threshold.
        return progress is { Stars.Length: 0, Attempts: >= Tries } && turn.Rules.Get<LevelTable>().IsInStory(level)
            ? new DifficultyModifiers(true, rules.Help.LevelTimerMultiplier, rules.Help.FrenzyPointsThreshold)
            : new DifficultyModifiers(false, 1, rules.Constants.FrenzyPointsThreshold);
    }
}
