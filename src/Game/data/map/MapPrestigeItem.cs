/*
 * Ties a design in a map group to a venue and its bonus percentage.
 */
namespace Marrowick.Game;

/// <summary>Prize design that increases the earnings of a venue.</summary>
public sealed class MapPrestigeItem(DictParser parser) : IComparable<MapPrestigeItem>
{
    public static readonly Func<DictParser, MapPrestigeItem> Parse = parser => new(parser);

    public readonly int mapGroupId = parser.GetInt("mapSetId");
    public readonly int mapItemId = parser.GetInt("mapState");
    public readonly int venueId = parser.GetInt("venueId");
    public readonly int bonusPercent = parser.GetInt("bonusPercent");

    /// <summary>
    /// Sorts by group, then design, so (2, 9) precedes (3, 1); venue and bonus are ignored.
    /// </summary>
    public int CompareTo(MapPrestigeItem? other) =>
        other is null ? 1 : (mapGroupId, mapItemId).CompareTo((other.mapGroupId, other.mapItemId));
}
