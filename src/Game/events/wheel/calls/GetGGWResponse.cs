/*
 * Reads the wheels, the kinds of tokens, the reward pool and the player data from one answer. The
 * pool arrives as two lists, which are kept separately and also joined into one.
 */
namespace Marrowick.Game;

public sealed class GetGGWResponse : BaseSuccessResponse
{
    public GGWheel[] m_GachaWheels { get; private set; } = [];

    public GGWRewardType[] m_GGWRewardTypes { get; private set; } = [];

    public GGWReward[] m_GGWNRPR { get; private set; } = [];

    public GGWReward[] m_GGWRPR { get; private set; } = [];

    /// <summary>Whole reward pool, starting with the rewards available now.</summary>
    public GGWReward[] m_GGWRewards { get; private set; } = [];

    public GGWPlayerData? GGWPlayerData { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        m_GachaWheels = parser.GetParsedObjects("gachaWheels", GGWheel.Parse);
        m_GGWRewardTypes = parser.GetParsedObjects("rewardTypes", GGWRewardType.Parse);
        m_GGWNRPR = parser.GetParsedObjects("notEligibleRPRs", GGWReward.Parse);
        m_GGWRPR = parser.GetParsedObjects("eligibleRPRs", GGWReward.Parse);
        // Needs both lists parsed first. The eligible rewards have to stay in front, since the
        // order of the whole pool promises that.
        m_GGWRewards = [.. m_GGWRPR, .. m_GGWNRPR];
        GGWPlayerData = new GGWPlayerData(parser);
    }
}
