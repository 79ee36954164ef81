namespace Marrowick.Game;

public sealed class VVELevelUnlockResponse : BaseSuccessResponse
{
    /// <summary>What is to be paid.</summary>
    public ItemQuantity[] costs { get; private set; } = [];

    public LevelPath globalLevelId { get; private set; }

    /// <summary>When the level opens now.</summary>
    public DateTime unlockTimestamp { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        costs = parser.GetParsedObjects("costs", ItemQuantity.Parse);
        globalLevelId = parser.GetParsedObject("globalLevelId", LevelPath.Parse);
        unlockTimestamp = parser.GetOptDateTimeFromUnixTimeMs("unlockTimestamp", DateTime.MinValue);
    }
}
