namespace Marrowick.Game;

public sealed class VVELevelUnlockResponse : BaseSuccessResponse
{
    /// <summary>What is to be paid.</summary>
    public ItemQuantity[] Costs { get; private set; } = [];

    public LevelPath LevelPath { get; private set; }

    /// <summary>When the level opens now.</summary>
    public DateTime UnlockTime { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        Costs = parser.GetParsedObjects("costs", ItemQuantity.Parse);
        LevelPath = parser.GetParsedObject("globalLevelId", Game.LevelPath.Parse);
        UnlockTime = parser.GetOptDateTimeFromUnixTimeMs("unlockTimestamp", DateTime.MinValue);
    }
}
