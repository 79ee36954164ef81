namespace Marrowick.Game;

/// <summary>The player's way along a track of milestones that played levels reach.</summary>
public sealed class CurrentBriskoDelightMilestoneState(DictParser parser)
    : ObjectWithIntIdAssets(parser.GetOptInt("configId", 0), parser.GetAssets())
{
    public static readonly Func<DictParser, CurrentBriskoDelightMilestoneState> Parse = parser => new(parser);

    /// <summary>The player may take part.</summary>
    public bool IsEligible { get; set; } = parser.GetOptBool("eligible", false);

    /// <summary>Levels still to play for the next milestone.</summary>
    public int RemainingLevel { get; set; } = parser.GetOptInt("levelRemainingForNextMilestone", 0);

    public int MilestoneCompleted { get; set; } = parser.GetOptInt("milestoneCompleted", 0);

    /// <summary>One for each milestone.</summary>
    public RewardForClient[] BriskoDelightRewards { get; set; } =
        parser.GetParsedObjects("briskoDelightRewards", RewardForClient.Parse);

    /// <summary>For each milestone, whether its reward was collected.</summary>
    public bool[] CollectedRewards { get; set; } = parser.GetFlags("collectedRewards");

    public DateTime ExpiresAt { get; set; } = parser.GetOptDateTimeFromUnixTimeMs("expiresAt", DateTime.UnixEpoch);

    /// <summary>For the whole track.</summary>
    public RewardForClient? MetaReward { get; set; } = parser.GetParsedObject("metaReward", RewardForClient.Parse);

    public bool MetaRewardCollected { get; set; } = parser.GetOptBool("metaRewardCollected", false);
}
