/*
 * Builds a station from its parsed row and answers questions about its upgrade levels. Parse is
 * the way in, as the constructor is private: it reads the plain fields, turns the level rows into
 * a table, and then stamps the station's id on the levels in it. The level getters read that table
 * and give null where no level fits, which GetBaseLevel counts as level 0.
 */
namespace Marrowick.Game;

/// <summary>Place in a venue where supplies are made, stored or served.</summary>
public sealed class Station : ObjectWithIntId
{
    public const int FIRST_LEVEL = 1;

    public static readonly Func<DictParser, Station> Parse = parser => new Station(parser);

    public readonly string locIdName;
    public readonly bool isAutoStart;
    public readonly bool isAllowQueueRecipes;
    public readonly bool isBoundToParty;
    public readonly bool isLockPlayerWhileActive;
    public readonly bool isRetroactiveUnlock;
    public readonly StationRecipe[] recipes;

    /// <summary>Keyed by level number.</summary>
    public readonly IReadOnlyDictionary<int, StationLevel> levels;
    public readonly int venueId;

    private Station(DictParser parser) : base(parser.GetInt("id"))
    {
        locIdName = parser.GetString("locIdName");
        isAutoStart = parser.GetBool("isAutoStart");
        isAllowQueueRecipes = parser.GetBool("isAllowQueueRecipes");
        isBoundToParty = parser.GetBool("isBoundToParty");
        isLockPlayerWhileActive = parser.GetBool("isLockPlayerWhileActive");
        isRetroactiveUnlock = parser.GetBool("isRetroactiveUnlock");
        recipes = parser.GetParsedObjects("recipes", StationRecipe.Parse);
        // Two rows with the same level number do not fail: the later one replaces the earlier one.
        levels = UpgradeLevels.ToTable(parser.GetParsedObjects("levels", StationLevel.Parse));
        venueId = parser.GetInt("venueId");
        // Needs the finished table and the id set by the base constructor. Until this loop has
        // run, the levels carry stationId -1.
        foreach (var level in levels.Values)
            level.SetStationId(id);
    }

    public StationLevel? GetLevel(int level) => levels.GetValueOrDefault(level);

    public StationLevel? GetFirstLevel() => GetLevel(FIRST_LEVEL);

    /// <summary>
    /// Compares level numbers, not row order: levels 1, 4 and 2 give level 4. An empty table gives
    /// null.
    /// </summary>
    public StationLevel? GetMaxLevel() => UpgradeLevels.Highest(levels);

    /// <summary>Returns the level that the player owns without buying one: 0 or 1.</summary>
    public int GetBaseLevel() => UpgradeLevels.Base(GetFirstLevel());

    public override string ToString() => $"Station({id}:{locIdName})";
}
