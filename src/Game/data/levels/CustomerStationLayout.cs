/*
 * Reads one table layout of a venue, with its elements in a dictionary by string id, so that the
 * settings of a table can be found without searching.
 */
namespace Marrowick.Game;

/// <summary>Tables of a venue that are available. All others are locked.</summary>
public sealed class CustomerStationLayout(DictParser parser) : ObjectWithIntId(parser.GetInt("id"))
{
    public static readonly Func<DictParser, CustomerStationLayout> Parse = parser => new(parser);

    public readonly int venueId = parser.GetInt("venueId");
    public readonly string name = parser.GetString("name");
    public readonly Dictionary<string, CustomerStationLayoutElement> elements =
        parser.GetParsedObjectsWithStringId("layoutElements", CustomerStationLayoutElement.Parse);
}
