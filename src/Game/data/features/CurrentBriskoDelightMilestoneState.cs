namespace Marrowick.Game;

/// <summary>Player's progress on a track of milestones, which is advanced by playing levels.</summary>
public sealed class CurrentBriskoDelightMilestoneState(DictParser parser)
    : ObjectWithIntIdAssets(parser.GetOptInt("configId", 0), parser.GetAssets())
{
    public static readonly Func<DictParser, CurrentBriskoDelightMilestoneState> Parse = parser => new(parser);

    /// <summary>Whether the player may take part.</summary>
    public bool IsEligible { get; set; } = parser.GetOptBool("eligible", false);

    public int RemainingLevel { get; set; } = parser.GetOptInt("levelRemainingForNextMilestone", 0);

    public int MilestoneCompleted { get; set; } = parser.GetOptInt("milestoneCompleted", 0);

    /// <summary>One reward per milestone.</summary>
    public RewardForClient[] BriskoDelightRewards { get; set; } =
        parser.GetParsedObjects("briskoDelightRewards", RewardForClient.Parse);

    /// <summary>Whether each milestone's reward was collected.</summary>
    public bool[] CollectedRewards { get; set; } = parser.GetFlags("collectedRewards");

    public DateTime ExpiresAt { get; set; } = parser.GetOptDateTimeFromUnixTimeMs("expiresAt", DateTime.UnixEpoch);

    /// <summary>Time at which the next track begins.</summary>
    public DateTime NextStartsAt { get; } = parser.GetOptDateTimeFromUnixTimeMs("nextStartsAt", DateTime.UnixEpoch);

    /// <summary>Reward for the whole track.</summary>
    public RewardForClient? MetaReward { get; set; } = parser.GetParsedObject("metaReward", RewardForClient.Parse);

    public bool MetaRewardCollected { get; set; } = parser.GetOptBool("metaRewardCollected", false);
}
