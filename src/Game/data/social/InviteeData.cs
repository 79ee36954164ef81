/*
 * Holds the invited player's rewards, milestone target, claim flags and expiry, all read from one
 * server dictionary when Parse builds the object. The two Mark methods later flip the claim flags
 * in memory.
 */
namespace Marrowick.Game;

/// <summary>Referral programme from the invited player's view.</summary>
public sealed class InviteeData(DictParser parser)
{
    public static readonly Func<DictParser, InviteeData> Parse = parser => new(parser);

    public RewardForClient? InstallRewardForClient { get; set; } =
        parser.GetParsedObject("installRewardForClient", RewardForClient.Parse);

    public RewardForClient? MilestoneRewardForClient { get; set; } =
        parser.GetParsedObject("milestoneRewardForClient", RewardForClient.Parse);

    /// <summary>
    /// The key is spelled "invitor" in the data and has to stay so.
    /// </summary>
    public PlayerPublicData? Inviter { get; set; } = parser.GetParsedObject("invitor", PlayerPublicData.Parse);

    public int MilestoneTarget { get; set; } = parser.GetInt("milestoneTarget");

    public bool InstallRewardClaimed { get; set; } = parser.GetBool("installRewardClaimed");

    public bool MilestoneRewardClaimed { get; set; } = parser.GetBool("milestoneRewardClaimed");

    public DateTime ExpiresAt { get; set; } = parser.GetDateTimeFromUnixTimeMs("expiresAt");

    /// <summary>
    /// Changes this object only; nothing is sent or saved here.
    /// </summary>
    public void MarkInstallRewardClaimed() => InstallRewardClaimed = true;

    public void MarkMilestoneRewardClaimed() => MilestoneRewardClaimed = true;
}
