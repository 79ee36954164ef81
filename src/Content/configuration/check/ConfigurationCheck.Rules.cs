using System.Text.Json.Nodes;

namespace Marrowick.Content;

/// <summary>What must hold beside the references.</summary>
internal sealed partial class ConfigurationCheck
{
    private const int Many = int.MaxValue;

    /// <summary>How many entries these lists have.</summary>
    private static readonly Dictionary<string, (int Least, int Most)> s_Lengths = new()
    {
        ["characterIds"] = (1, Many),
        ["components"] = (1, Many),
        ["delays"] = (2, 2),
        ["levels"] = (1, Many),
        ["parties"] = (1, Many),
        ["stationIds"] = (1, Many),
        ["supplyIds"] = (1, Many),
        ["winConditions"] = (3, 3),
    };

    /// <summary>Numbers that something is divided by, or that make no sense as a zero.</summary>
    private static readonly string[] s_AboveZero =
    [
        "customerStationRepairSeconds",
        "delays",
        "endConditionTarget",
        "energyCap",
        "fastServiceOrderedTime",
        "fastServiceSeatedTime",
        "fastServiceServedTime",
        "frenzyBoostDuration",
        "frenzyBoostPimsySpeedMultiplier",
        "frenzyBoostTimerSpeedMultiplier",
        "frenzyPointsColorMatch",
        "frenzyPointsFastService",
        "frenzyPointsPerChainBonus",
        "frenzyPointsThreshold",
        "helperBoostCooldownDurationInSeconds",
        "id",
        "idOfStarCurrency",
        "level",
        "maxCapacity",
        "maxQueueSize",
        "maxServings",
        "neighborhoodId",
        "partyWaveSize",
        "star",
        "supplyId",
        "taps",
        "target",
        "ticketQueueMinDurationInMilliseconds",
        "totemFrenzyPointsThreshold",
        "venueLayoutId",
    ];

    /// <summary>Members by which a row has others of its table in it, or lies in them.</summary>
    private static readonly string[] s_Parts = ["composition", "ingredients", "parentId"];

    /// <summary>What such rows have in them.</summary>
    private readonly Dictionary<JsonNode, HashSet<JsonNode>> m_Parts = [];

    private void CheckRange(JsonValue value, string member, double number)
    {
        var mayBeBelowZero = member == "rewardId" || member.StartsWith("happinessChange", StringComparison.Ordinal);
        var isPercent = member is "initialMood" or "percentChance" || member.EndsWith("Percent");
        if (number < 0 && !mayBeBelowZero || number == 0 && s_AboveZero.Contains(member))
            configuration.Report(value, $"{value} is too little");
        else if (number > 100 && isPercent)
            configuration.Report(value, $"{value} is more than 100 percent");
    }

    private void CheckLength(JsonArray list)
    {
        var (least, most) = s_Lengths.GetValueOrDefault(MemberOf(list), (0, Many));
        if (list.Count < least || list.Count > most)
            configuration.Report(list, $"it has too {(list.Count < least ? "few" : "many")} entries");
    }

    /// <summary>Numbers and texts may come again, such as times and guests, but no references.</summary>
    private void CheckRepetition(JsonArray list)
    {
        var isOfReferences = s_Tables.ContainsKey(MemberOf(list));
        foreach (var entry in list.Where(entry => isOfReferences || entry is JsonObject))
        {
            if (list.TakeWhile(other => other != entry).Any(other => JsonNode.DeepEquals(other, entry)))
                configuration.Report(entry!, "this stands there already");
        }
    }

    /// <summary>
    /// A copied row needs a number of its own, the game looks for levels up to the first gap, and each star wants more
    /// than the one before.
    /// </summary>
    private void CheckNumbers(JsonArray rows)
    {
        var known = new Dictionary<int, JsonNode>();
        foreach (var row in rows.Where(row => Configuration.NumberOf(row) is not null))
        {
            var number = Configuration.NumberOf(row)!.Value;
            var before = known.GetValueOrDefault(number - 1);
            if (!known.TryAdd(number, row!))
                configuration.Report(row!, "this number is taken");
            else if (before is null && number > 1 && MemberOf(rows) is "levels" or "winConditions")
                configuration.Report(row!, $"there is no {number - 1} before it");
            else if (row!["target"] is { } target && (int)target <= (int?)before?["target"])
                configuration.Report(target, "this is no more than for the star before");
        }
    }

    /// <summary>The game takes a name that it does not know for none, without a word.</summary>
    private void CheckNames(string table, string member, Func<string, bool> isKnown)
    {
        foreach (var name in configuration.RowsOf(table).Select(row => row![member]!))
        {
            if (!isKnown(name.ToString()))
                configuration.Report(name, $"the game knows no {name}");
        }
    }

    /// <summary>What a chapter serves must be made there, something of it from the first level on.</summary>
    private void CheckMenu(JsonObject chapter)
    {
        if (chapter["supplyIds"] is not JsonArray supplies || chapter["stationIds"] is not JsonArray stations)
            return;
        var kitchen = stations
            .Select(id => Entry(configuration.RowsOf("stations"), (int)id!))
            .OfType<JsonObject>()
            .Where(station => station["recipes"]!.AsArray().Count > 0)
            .ToArray();
        var made = kitchen.SelectMany(station => station["recipes"]!.AsArray()).Select(made => (int)made!["supplyId"]!);
        foreach (var supply in supplies.ExceptBy(made, id => (int)id!))
            configuration.Report(supply!, "no station of the chapter makes it");

        var start = ((int)chapter["id"]!, 1);
        if (!kitchen.Any(station => OpeningOf(station).CompareTo(start) <= 0))
            configuration.Report(chapter, "there is nothing to order in its first level");
    }

    private static (int Chapter, int Level) OpeningOf(JsonObject station)
    {
        var level = station["levels"]![0]!;
        return ((int)level["unlockChapterId"]!, (int)level["unlockLevelId"]!);
    }

    private void NotePart(JsonNode place, JsonArray rows, JsonNode part)
    {
        var owner = place.Parent is JsonArray list && MemberOf(list) == "ingredients"
            ? Entry(rows, (int)Nearest(place, "supplyId"))
            : RowAround(place, rows);
        if (owner is null)
            return;
        if (!m_Parts.TryGetValue(owner, out var parts))
            m_Parts.Add(owner, parts = []);
        parts.Add(part);
    }

    private static JsonNode? RowAround(JsonNode? place, JsonArray rows)
    {
        while (place is not null && place.Parent != rows)
            place = place.Parent;
        return place;
    }

    private void CheckCircles()
    {
        foreach (var row in m_Parts.Keys.Where(row => LeadsTo(row, row, [])))
            configuration.Report(row, "it is part of itself");
    }

    private bool LeadsTo(JsonNode row, JsonNode goal, HashSet<JsonNode> seen) =>
        m_Parts.TryGetValue(row, out var parts)
        && (parts.Contains(goal) || parts.Any(next => seen.Add(next) && LeadsTo(next, goal, seen)));
}
