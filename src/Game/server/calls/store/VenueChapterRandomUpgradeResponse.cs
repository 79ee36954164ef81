namespace Marrowick.Game;

public sealed class VenueChapterRandomUpgradeResponse : VenueUpgradeResponse
{
    /// <summary>Level after the upgrade.</summary>
    public int Level { get; set; }

    /// <summary>Id of the upgraded station or supply.</summary>
    public int RefId { get; set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        Level = parser.GetInt("level");
        RefId = parser.GetInt("refId");
    }
}
