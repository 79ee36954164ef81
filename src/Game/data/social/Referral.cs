/*
 * Describes one invited friend as the inviter sees them. Parse is the way in, as the constructor
 * is private. The constructor reads the reward and then two optional nested dictionaries, one for
 * the player and one for the milestone; a missing one leaves the property defaults in place.
 */
namespace Marrowick.Game;

/// <summary>Invited friend.</summary>
public sealed class Referral
{
    public static readonly Func<DictParser, Referral> Parse = parser => new(parser);

    private Referral(DictParser parser)
    {
        MilestoneReward = parser.GetParsedObject("invitorRewardForInviteeMilestone", RewardForClient.Parse);
        // Without a player the id stays "", the name "Friend" and the memento 0.
        if (parser.GetOptDict("player", null) is { } player)
        {
            var playerParser = new DictParser(player, "Referral.player");
            FriendId = playerParser.GetString("id");
            FriendName = playerParser.GetString("displayName");
            MementoId = playerParser.GetInt("mementoId");
        }
        // Without a status, progress and target both stay 0 and Expiration stays -1, so a target
        // of 0 can mean that no milestone was sent.
        if (parser.GetOptDict("milestoneStatus", null) is { } status)
        {
            var statusParser = new DictParser(status, "Referral.milestoneStatus");
            MilestoneProgress = statusParser.GetInt("progress");
            MilestoneTarget = statusParser.GetInt("target");
            MilestoneRewardCollected = statusParser.GetBool("rewardCollected");
            Expiration = statusParser.GetLong("expiresAt");
        }
    }

    public string FriendId { get; set; } = "";

    public string FriendName { get; set; } = "Friend";

    public int MementoId { get; set; }

    public int MilestoneProgress { get; set; }

    public int MilestoneTarget { get; set; }

    public bool MilestoneRewardCollected { get; set; }

    /// <summary>Unix milliseconds, or -1 for none.</summary>
    public long Expiration { get; set; } = -1;

    /// <summary>Reward for the inviter when the friend reaches the milestone.</summary>
    public RewardForClient? MilestoneReward { get; set; }
}
