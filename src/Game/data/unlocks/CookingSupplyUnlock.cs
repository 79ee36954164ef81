namespace Marrowick.Game;

/// <summary>Requirements for cooking a supply in a chapter of a cooking event.</summary>
public sealed class CookingSupplyUnlock(DictParser parser) : IObjectWithId<CookingSupplyUnlock.Key>
{
    public static readonly Func<DictParser, CookingSupplyUnlock> Parse = parser => new(parser);

    public readonly Key key = new Key(ChapterPath.Parse(parser), parser.GetInt("supplyId"));

    /// <summary>Position among the chapter's unlocks.</summary>
    public readonly int order = parser.GetInt("order");

    /// <summary>Ids of the stations that process the supply.</summary>
    public readonly int[] stationIds = parser.GetIntArray("stationIds");

    /// <summary>Ids of supplies that are unlocked with it.</summary>
    public readonly int[] otherSupplyIds = parser.GetIntArray("otherSupplyIds");

    public readonly int costId = parser.GetInt("costId");

    public Key Id => key;

    public static Dictionary<Key, CookingSupplyUnlock> ParseSupplyUnlocksDict(DictParser parser, string fieldName) =>
        parser.GetParsedObjectsWithIdOfType<Key, CookingSupplyUnlock>(fieldName, Parse);

    public readonly record struct Key(ChapterPath chapter, int supplyId) : IComparable<Key>
    {
        public int CompareTo(Key other)
        {
            var byChapter = chapter.CompareTo(other.chapter);
            return byChapter != 0 ? byChapter : supplyId.CompareTo(other.supplyId);
        }
    }
}
