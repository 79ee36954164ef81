namespace Marrowick.Game;

public sealed class VenueChapterRandomUpgradeResponse : VenueUpgradeResponse
{
    /// <summary>Which it has reached.</summary>
    public int Level { get; set; }

    /// <summary>The station or supply that was drawn.</summary>
    public int RefId { get; set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        Level = parser.GetInt("level");
        RefId = parser.GetInt("refId");
    }
}
