using System.Text.Json.Nodes;

namespace Marrowick.Content;

/// <summary>
/// Computes when upgrades of a venue's dishes and stations unlock, and their prices. They are spread over its levels, so
/// that each shift pays for something new, and in total cost most of what the player earns there.
/// </summary>
internal sealed class UpgradePrices(Configuration tables, JsonObject venue)
{
    private const int RoundTo = 10;

    /// <summary>The player comes to all later venues with coins to spend.</summary>
    private const int FirstVenue = 1;

    /// <summary>First level that has a store before it.</summary>
    private const int FirstLevel = 3;

    /// <summary>
    /// Number of the last level up to which second levels unlock early, and more upgrades than later. New players have
    /// nothing else to buy yet.
    /// </summary>
    private const int LastEarlyLevel = 12;

    /// <summary>Number of upgrades for the first visit to the store.</summary>
    private const int UpgradesAtFirst = 2;

    /// <summary>Maximum number of levels among which one is chosen for a second and for a third level.</summary>
    private const int ChoicesForEarlySecond = 2, ChoicesForSecond = 4, ChoicesForThird = 9;

    /// <summary>
    /// Total price of the upgrades of each venue. Players who win each level once, usually with all stars, earn 28,700,
    /// 22,900 and 32,500 coins there, with all rewards. Other venues take what their levels pay.
    /// </summary>
    private static readonly Dictionary<int, int> s_Totals = new() { [1] = 25000, [2] = 23500, [3] = 33000, [11] = 30000 };

    private static readonly double[] s_SupplyWeights = [0.4, 0.8];
    private static readonly double[] s_StationWeights = [0.5, 1];

    /// <summary>
    /// Chapter and level in the order of the story. Episodes only count for bonus restaurants, which have nothing else.
    /// </summary>
    private readonly (int Chapter, int Level)[] m_Levels =
    [
        .. from chapter in venue["chapters"]!.AsArray()
        let type = venue["restaurantRow"] is null ? "story" : "episode"
        where (string)chapter!["type"]! == type
        from level in chapter["levels"]!.AsArray()
        where (string)level!["type"]! == type
        select ((int)chapter["id"]!, (int)level["id"]!),
    ];

    private readonly List<Upgrade> m_Upgrades = [];

    private int Id => (int)venue["id"]!;

    public void FillIn()
    {
        var stations = RowsOf("stations").ToArray();
        foreach (var station in stations)
            Add(station, "stationIds", OpeningOf(station), s_StationWeights, FindOpeningOfRoom(station));
        // A combined dish gets its quality from its parts.
        foreach (var supply in RowsOf("supplies").Where(static supply => supply["composition"] is not JsonArray { Count: > 0 }))
        {
            var makers = stations.Where(station => Makes(station, supply));
            Add(supply, "supplyIds", makers.Select(OpeningOf).DefaultIfEmpty().Min(), s_SupplyWeights);
        }

        var prices = Spread().ToArray();
        var total = s_Totals.TryGetValue(Id, out var chosen)
            ? chosen
            : Enumerable.Range(1, m_Levels.Length).Sum(number => Wages.Of(Id, number));
        var factor = total / prices.Sum(static entry => entry.Price);
        foreach (var (level, price) in prices)
        {
            var coins = (int)Math.Round(factor * price / RoundTo) * RoundTo;
            level["cost"] = new JsonArray(
                new JsonObject { ["type"] = "currency", ["refId"] = 1, ["quantity"] = coins });
        }
    }

    /// <summary>
    /// Unlocks each upgrade in the level that has the fewest so far, beginning with those that have the fewest choices.
    /// </summary>
    /// <returns>Rows with their prices in relation to each other.</returns>
    private IEnumerable<(JsonNode Level, double Price)> Spread()
    {
        var counts = new int[m_Levels.Length + 1];
        // Nothing was sold before, so there may be more.
        if (Id == FirstVenue)
        {
            Array.Fill(counts, -1, FirstLevel, LastEarlyLevel - FirstLevel + 1);
            counts[FirstLevel] = -UpgradesAtFirst;
        }
        else
            counts[1] = -1;
        foreach (var upgrade in m_Upgrades.OrderBy(static row => row.Choices.Length).ThenBy(static row => row.Choices[0]))
        {
            var number = upgrade.Choices.MinBy(number => counts[number]);
            counts[number]++;
            Open(upgrade.Level, m_Levels[number - 1]);
            yield return (upgrade.Level, upgrade.Weight * Wages.Of(Id, number));
        }
    }

    private static bool Makes(JsonNode station, JsonNode supply) => station["recipes"]!.AsArray()
        .Any(recipe => JsonNode.DeepEquals(recipe!["supplyId"], supply["id"]));

    private static (int Chapter, int Level) OpeningOf(JsonNode station)
    {
        var first = station["levels"]![0]!;
        return ((int)first["unlockChapterId"]!, (int)first["unlockLevelId"]!);
    }

    /// <summary>
    /// Returns the number of the first level whose layout has the room, or 0 for all other stations.
    /// </summary>
    private int FindOpeningOfRoom(JsonNode station)
    {
        var template = (string?)station["levels"]![0]!["prefab"]?["name"] ?? "";
        return Array.FindIndex(m_Levels, path => FindLayout(path)["layoutElements"]!.AsArray()
            .Any(place => template.EndsWith($"_{place!["name"]}_1", StringComparison.Ordinal))) + 1;
    }

    private JsonNode FindLayout((int Chapter, int Level) path)
    {
        var chapter = venue["chapters"]!.AsArray().First(chapter => (int)chapter!["id"]! == path.Chapter)!;
        var level = chapter["levels"]!.AsArray().First(level => (int)level!["id"]! == path.Level)!;
        return tables.RowsOf("layouts").First(layout => JsonNode.DeepEquals(layout!["id"], level["venueLayoutId"]))!;
    }

    private IEnumerable<JsonNode> RowsOf(string table) =>
        tables.RowsOf(table).OfType<JsonNode>().Where(row => (int)row["venueId"]! == Id);

    /// <param name="list">Member of chapters that lists such things.</param>
    /// <param name="opening">Level that unlocks the thing itself; 0 for the start.</param>
    /// <param name="earliest">Number of the level before which there is nothing to upgrade.</param>
    private void Add(
        JsonNode thing, string list, (int Chapter, int Level) opening, double[] weights, int earliest = 1)
    {
        var chapters = venue["chapters"]!.AsArray()
            .Where(chapter => chapter![list]!.AsArray().Any(id => JsonNode.DeepEquals(id, thing["id"])))
            .Select(static chapter => (int)chapter!["id"]!).ToHashSet();
        var first = Math.Max(Array.IndexOf(m_Levels, opening) + 1, Math.Max(earliest, 1));
        // An upgrade never unlocks together with the thing itself.
        var choices = FindChoices(Id == FirstVenue ? Math.Max(first + 1, FirstLevel) : first > 1 ? first + 1 : 1, chapters);
        var levels = thing["levels"]!.AsArray();
        Open(levels[0]!, opening);
        for (var i = 1; i < levels.Count; i++)
            m_Upgrades.Add(new Upgrade(levels[i]!, weights[i - 1], choices[i - 1]));
    }

    /// <summary>Returns numbers of levels that may unlock the second level of a thing, and its third one.</summary>
    /// <param name="chapters">Chapters that have the thing.</param>
    private int[][] FindChoices(int first, HashSet<int> chapters)
    {
        // Consecutive levels that have the thing. It may pause for some chapters.
        var runs = new List<List<int>>();
        for (var number = first; number <= m_Levels.Length; number++)
        {
            if (!chapters.Contains(m_Levels[number - 1].Chapter))
                continue;
            if (runs.Count == 0 || runs[^1][^1] < number - 1)
                runs.Add([]);
            runs[^1].Add(number);
        }
        if (runs.Count == 0)
            return [[m_Levels.Length], [m_Levels.Length]];
        var choices = Id == FirstVenue && first <= LastEarlyLevel ? ChoicesForEarlySecond : ChoicesForSecond;
        var second = runs[0].Take(Math.Clamp(runs[0].Count / 3, 1, choices)).ToArray();
        var rest = runs[0][second.Length..];
        if (rest.Count < 2 && runs.Count > 1)
            rest = runs[1];
        if (rest.Count == 0)
            rest = runs[0];
        // It can be used in some levels before it goes.
        var last = rest[^1] == m_Levels.Length ? rest.Count : rest.Count - 2;
        return [second, [.. rest.Take(Math.Clamp(last, 1, ChoicesForThird))]];
    }

    private static void Open(JsonNode level, (int Chapter, int Level) opening) =>
        (level["unlockChapterId"], level["unlockLevelId"]) = (opening.Chapter, opening.Level);

    /// <param name="Weight">Price in relation to what a level pays.</param>
    /// <param name="Choices">Numbers of levels that may unlock it.</param>
    private sealed record Upgrade(JsonNode Level, double Weight, int[] Choices);
}
