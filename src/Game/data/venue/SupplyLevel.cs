/*
 * Adds an optional icon, instant rewards and unlock ids to the level data read by the base class;
 * numbers missing from the row become 0.
 */
namespace Marrowick.Game;

public sealed class SupplyLevel : AUpgradeLevel
{
    public static readonly Func<DictParser, SupplyLevel> Parse = parser => new SupplyLevel(parser);

    public readonly AssetInfo? icon;
    public readonly int instantCoins;
    public readonly int instantHearts;
    public int supplyId;

    private SupplyLevel(DictParser parser) : base(parser)
    {
        icon = parser.GetOptParsedObject("icon", AssetInfo.Parse);
        unlockChapterId = parser.GetOptInt("unlockChapterId", 0);
        unlockLevelId = parser.GetOptInt("unlockLevelId", 0);
        instantCoins = parser.GetOptInt("instantCoins", 0);
        instantHearts = parser.GetOptInt("instantHearts", 0);
    }

    /// <summary>
    /// Called by the Supply constructor once its table is complete; supplyId is 0 before that.
    /// </summary>
    public void SetSupplyId(int id) => supplyId = id;
}
