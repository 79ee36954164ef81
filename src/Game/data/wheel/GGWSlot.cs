/*
 * One slot of a GGWheel, which finds slots by slotNo and its winner by id.
 */
namespace Marrowick.Game;

/// <summary>
/// A slot without an id gets 0, so it does not match a wheel whose missing winnerSlotId became -1.
/// </summary>
public sealed class GGWSlot(DictParser parser) : ObjectWithIntIdAssets(parser.GetOptInt("id", 0), parser.GetAssets())
{
    public static readonly Func<DictParser, GGWSlot> Parse = parser => new(parser);

    public readonly int ggwRewardId = parser.GetInt("rewardPoolRewardId");

    /// <summary>Position on the wheel, starting at 1.</summary>
    public readonly int slotNo = parser.GetInt("slotNo");
    public readonly int slotWeight = parser.GetInt("slotWeight");
    public readonly GGWRewardTier? rewardTier = parser.GetParsedObject("rewardTier", GGWRewardTier.Parse);
}
