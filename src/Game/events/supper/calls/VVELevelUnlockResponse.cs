/*
 * Carries the server's answer to an early unlock: the price, the level and its opening time. The
 * properties keep their defaults until ParseResponse has run.
 */
namespace Marrowick.Game;

public sealed class VVELevelUnlockResponse : BaseSuccessResponse
{
    /// <summary>Price that was paid.</summary>
    public ItemQuantity[] Costs { get; private set; } = [];

    public LevelPath LevelPath { get; private set; }

    /// <summary>New opening time of the level.</summary>
    public DateTime UnlockTime { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        Costs = parser.GetParsedObjects("costs", ItemQuantity.Parse);
        LevelPath = parser.GetParsedObject("globalLevelId", Game.LevelPath.Parse);
        // A missing time becomes DateTime.MinValue, the earliest value there is, and not null.
        UnlockTime = parser.GetOptDateTimeFromUnixTimeMs("unlockTimestamp", DateTime.MinValue);
    }
}
