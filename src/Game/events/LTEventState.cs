namespace Marrowick.Game;

/// <summary>How the player is doing in one run of a limited-time event.</summary>
public sealed class LTEventState(DictParser parser) : ObjectWithIntId(parser.GetInt("id"))
{
    public static readonly Func<DictParser, LTEventState> Parse = parser => new(parser);

    public readonly int eventId = parser.GetInt("templateId");
    public readonly string leaderboardShard = parser.GetOptString("leaderboard", "");
    public int bonusStreakNumber = Math.Max(parser.GetInt("leaderboardStreak"), 0);
    public readonly int[] claimedRewardTiers = parser.GetIntArray("claimedRewardTiers");
    public bool isCollected = parser.GetBool("isCollected");
    public readonly Dictionary<LevelPath, LTEventLevelState> eventLevelStates =
        parser.GetParsedObjects("levels", LTEventLevelState.Parse).ToDictionary(state => state.levelPath);
    public int numPlaysRemaining = parser.GetOptInt("numPlaysRemaining", 0);
    public readonly ItemQuantity[] refreshCosts = parser.GetParsedObjects("refreshCosts", ItemQuantity.Parse);

    /// <summary>New plays come then.</summary>
    public readonly DateTime playsExpireAt = parser.GetOptDateTimeFromUnixTimeMs("playsExpireAt", DateTime.UnixEpoch);

    public int eventInstanceId => id;
}
