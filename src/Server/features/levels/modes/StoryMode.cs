/*
 * Plays a level against the saved LevelState: an entry there means that the level is unlocked.
 * CountAttempt and Keep change that entry, and Standing reads it back.
 */
namespace Marrowick.Server;

/// <summary>
/// Rules of levels that unlock one after the other and stay unlocked: those of the story and of episodes.
/// </summary>
internal sealed class StoryMode(Turn turn, LevelPath level) : LevelMode(turn, level)
{
    /// <summary>
    /// Only one high score is kept, so it also serves as the score without bonuses.
    /// </summary>
    public override LevelStanding Standing => State.Find(Level) is { } progress
        ? new LevelStanding(progress.Stars, progress.Attempts, progress.HighScore, progress.HighScore)
        : LevelStanding.None;

    private LevelState State => Turn.State<LevelState>();

    public override void CheckStart()
    {
        if (State.Find(Level) is null || Rules is null)
            throw new RefusedException($"level {Level} is locked");
    }

    public override void CountAttempt() => State.Open(Level).Attempts++;

    /// <summary>
    /// Expects only goals not won before, since their stars are appended unchecked. Reward ids of 0
    /// or less mean no item.
    /// </summary>
    public override IEnumerable<ItemQuantity> Keep(LevelResult result, WinCondition[] newGoals)
    {
        var progress = State.Open(Level);
        progress.Stars = [.. progress.Stars.Concat(newGoals.Select(goal => goal.Star)).Order()];
        progress.HighScore = Math.Max(progress.HighScore, result.PointsFor(Rules?.Goal));
        // Runs after stars and score are stored, so that unlocking can take them into account.
        LevelUnlocks.Open(Turn);
        return newGoals
            .SelectMany(goal => new[] { goal.RewardId, goal.ExtraRewardId })
            .Where(id => id > 0)
            .Select(Rewards.ById);
    }
}
