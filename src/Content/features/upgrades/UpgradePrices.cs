using System.Text.Json.Nodes;

namespace Marrowick.Content;

/// <summary>
/// Computes when upgrades of a venue's dishes and stations unlock, and their prices. In total they cost what
/// the player earns by winning each level once; quests and goals bring more.
/// </summary>
internal sealed class UpgradePrices(Configuration tables, JsonObject venue)
{
    private const int RoundTo = 10;

    /// <summary>The player comes to all later venues with coins to spend.</summary>
    private const int FirstVenue = 1;

    /// <summary>Number of levels after the unlock of the thing itself, for its second and third level.</summary>
    private static readonly int[] s_Delays = [3, 8];

    /// <summary>Minimum number of consecutive levels in which its second and third level can be used.</summary>
    private static readonly int[] s_Uses = [4, 3];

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

    private readonly List<(JsonNode Level, double Price)> m_Prices = [];

    /// <summary>Number of things that are there from the first level on.</summary>
    private int m_NumInitialThings;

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
            Add(supply, "supplyIds", makers.Select(OpeningOf).DefaultIfEmpty().Min(), IsComposed(supply) ? [0, 0] : s_SupplyWeights);
        }

        var wages = Enumerable.Range(1, m_Levels.Length).Sum(number => Wages.Of(Id, number));
        // Leaves out dishes that improve with their parts.
        m_Prices.RemoveAll(static entry => entry.Price == 0);
        var factor = wages / m_Prices.Sum(entry => entry.Price);
        foreach (var (level, price) in m_Prices)
        {
            var coins = (int)Math.Round(factor * price / RoundTo) * RoundTo;
            level["cost"] = new JsonArray(
                new JsonObject { ["type"] = "currency", ["refId"] = 1, ["quantity"] = coins });
        }
    }

    private static bool Makes(JsonNode station, JsonNode supply) => station["recipes"]!.AsArray()
        .Any(recipe => JsonNode.DeepEquals(recipe!["supplyId"], supply["id"]));

    private static bool IsComposed(JsonNode supply) => supply["composition"] is JsonArray { Count: > 0 };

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
        var levels = thing["levels"]!.AsArray();
        Open(levels[0]!, opening);
        for (var i = 1; i < levels.Count; i++)
        {
            var number = Math.Min(first + s_Delays[i - 1], m_Levels.Length);
            // Two upgrades open in the first level, two in the third, and so on.
            if (i == 1 && first == 1 && weights[0] > 0 && Id != FirstVenue)
                number = Math.Min(m_NumInitialThings++ / 2 * 2 + 1, number);
            if (CountUses(number) < s_Uses[i - 1])
                number = FindReturn(number) ?? FindEarlier(number, i);
            Open(levels[i]!, m_Levels[number - 1]);
            m_Prices.Add((levels[i]!, weights[i - 1] * Wages.Of(Id, number)));
        }

        // Returns the level in which the thing comes back after a pause; null if it does not.
        int? FindReturn(int number) => Enumerable.Range(number + 1, m_Levels.Length - number)
            .Where(next => CountUses(next - 1) == 0 && CountUses(next) >= s_Uses[^1])
            .Cast<int?>().FirstOrDefault();

        // Returns the last level that leaves enough uses. An upgrade never unlocks together with the thing itself.
        int FindEarlier(int number, int index)
        {
            while (CountUses(number) < (number > first + index ? s_Uses[index - 1] : 1))
                number--;
            return number;
        }

        int CountUses(int number) => m_Levels.Skip(number - 1).TakeWhile(level => chapters.Contains(level.Chapter)).Count();
    }

    private static void Open(JsonNode level, (int Chapter, int Level) opening) =>
        (level["unlockChapterId"], level["unlockLevelId"]) = (opening.Chapter, opening.Level);
}
