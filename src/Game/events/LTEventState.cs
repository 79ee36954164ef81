/*
 * Holds what the player has reached in a run: level results, streak, claimed tiers and remaining
 * plays. A refresh of the runs replaces the whole object in the player data; between refreshes,
 * fields such as the remaining plays and their costs are changed in place.
 */
namespace Marrowick.Game;

/// <summary>Player's progress in one run of a limited-time event.</summary>
public sealed class LTEventState(DictParser parser) : ObjectWithIntId(parser.GetInt("id"))
{
    public static readonly Func<DictParser, LTEventState> Parse = parser => new(parser);

    /// <summary>
    /// Names the event, while the inherited id names the run.
    /// </summary>
    public readonly int eventId = parser.GetInt("templateId");
    public readonly string leaderboardShard = parser.GetOptString("leaderboard", "");
    /// <summary>
    /// A negative number counts as 0, here and in UpdateCurrentBonusStreak. Writing the field
    /// directly skips that limit.
    /// </summary>
    public int bonusStreakNumber = Math.Max(parser.GetInt("leaderboardStreak"), 0);
    public readonly int[] claimedRewardTiers = parser.GetIntArray("claimedRewardTiers");
    public bool isCollected = parser.GetBool("isCollected");

    /// <summary>Keeps the last entry when a level occurs twice.</summary>
    public readonly Dictionary<LevelPath, LTEventLevelState> eventLevelStates =
        parser.GetParsedObjects("levels", LTEventLevelState.Parse)
            .GroupBy(state => state.levelPath)
            .ToDictionary(states => states.Key, states => states.Last());

    public int numPlaysRemaining = parser.GetOptInt("numPlaysRemaining", 0);
    public ItemQuantity[] refreshCosts = parser.GetParsedObjects("refreshCosts", ItemQuantity.Parse);

    /// <summary>Time when the number of plays is restored.</summary>
    public readonly DateTime playsExpireAt = parser.GetOptDateTimeFromUnixTimeMs("playsExpireAt", DateTime.UnixEpoch);

    public int eventInstanceId => id;

    public void UpdateCurrentBonusStreak(int number) => bonusStreakNumber = Math.Max(number, 0);

    public void UpdateCollected(bool collected) => isCollected = collected;

    /// <summary>
    /// An entry for a level is enough, even with a score of 0.
    /// </summary>
    public bool DidParticipateInEvent() => eventLevelStates.Count > 0;

    public LTEventLevelState? GetStateForLevel(LevelPath levelPath) => eventLevelStates.GetValueOrDefault(levelPath);

    /// <summary>
    /// Levels with 120 and 80 give 200, and no levels give 0. Sum throws on overflow instead of
    /// wrapping around.
    /// </summary>
    public int GetOverallScore() => eventLevelStates.Values.Sum(state => state.scoreWithBonuses);
}
