using System.Text.Json.Nodes;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Follows every reference of the configuration and logs what leads nowhere. Members are known by their names, whatever
/// table they stand in.
/// </summary>
internal sealed class ConfigurationCheck(Configuration configuration, TextCheck texts, ContentWriter content)
{
    /// <summary>Members that name rows by their ids, and the table of those. Ids below 1 name none.</summary>
    private static readonly Dictionary<string, string> s_Tables = new()
    {
        ["characterId"] = "characters",
        ["characterIds"] = "characters",
        ["composition"] = "supplies",
        ["costId"] = "costs",
        ["energyRefillCostId"] = "costs",
        ["eventEnergyRefillCostId"] = "costs",
        ["idOfStarCurrency"] = "currencies",
        ["ingredients"] = "supplies",
        ["layoutId"] = "layouts",
        ["neighborhoodId"] = "neighborhoods",
        ["rewardId"] = "rewards",
        ["stationIds"] = "stations",
        ["supplyId"] = "supplies",
        ["supplyIds"] = "supplies",
        ["venueId"] = "venues",
        ["venueIds"] = "venues",
        ["venueLayoutId"] = "layouts",
    };

    /// <summary>Members that name all rows of their table. What nobody makes, serves or visits was forgotten.</summary>
    private static readonly string[] s_NamesAll =
        ["characterIds", "stationIds", "supplyId", "supplyIds", "venueIds", "venueLayoutId"];

    /// <summary>Types of items, and the table of what they refer to.</summary>
    private static readonly Dictionary<string, string> s_Items = new()
    {
        ["boost"] = "boosts",
        ["currency"] = "currencies",
        ["featureUnlock"] = "featureUnlocks",
        ["reward"] = "rewards",
    };

    private readonly HashSet<(string Member, int Id)> m_Named = [];

    /// <summary>Needs a running engine, for the game reads the document as it will at its start.</summary>
    public void Run()
    {
        Visit(configuration.Tables);
        foreach (var member in s_NamesAll)
        {
            foreach (var row in configuration.RowsOf(s_Tables[member]))
            {
                if (!m_Named.Contains((member, Configuration.NumberOf(row)!.Value)))
                    Report(row!, $"no {member} names it");
            }
        }
        ReadAsGame();
    }

    private void ReadAsGame()
    {
        try
        {
            var document = Json.ParseObject(configuration.WriteForGame());
            StaticConfig.Parse(new DictParser(document, typeof(StaticConfig))).DoPostProcessing();
        }
        catch (Exception fault)
        {
            Log.Error("The game cannot read the configuration", fault);
        }
    }

    private void Visit(JsonNode node)
    {
        try
        {
            Check(node);
        }
        catch (Exception fault)
        {
            // A text where a number belongs, or a member that is missing.
            Report(node, fault.Message.TrimEnd('.'));
        }
        foreach (var inside in (node as JsonObject)?.Select(member => member.Value) ?? node as JsonArray ?? [])
            Visit(inside!);
    }

    private void Check(JsonNode node)
    {
        switch (node)
        {
            case JsonObject row:
                CheckItem(row);
                CheckAsset(row);
                CheckUnlock(row);
                break;
            case JsonArray rows:
                CheckNumbers(rows);
                break;
            default:
                CheckValue(node);
                break;
        }
    }

    private void CheckValue(JsonNode value)
    {
        var member = (value.Parent is JsonArray list ? list : value).GetPropertyName();
        if (s_Tables.TryGetValue(member, out var table))
        {
            m_Named.Add((member, (int)value));
            CheckRow(value, table, (int)value);
        }
        else if (member.StartsWith("locId", StringComparison.Ordinal) && !texts.Ask((string)value!))
        {
            Report(value, $"there is no text {value}");
        }
        else if (member == "parties")
        {
            CheckGuests(value);
        }
    }

    private void CheckRow(JsonNode place, string table, int id)
    {
        if (id > 0 && Entry(configuration.RowsOf(table), id) is null)
            Report(place, $"{table} have no {id}");
    }

    /// <summary>So many of something.</summary>
    private void CheckItem(JsonObject item)
    {
        if (item["refId"] is not { } id)
            return;
        if (s_Items.TryGetValue((string)item["type"]!, out var table))
            CheckRow(item, table, (int)id);
        else
            Report(item, $"nobody knows where to look for a {item["type"]}");
    }

    /// <summary>Bundles that are not made yet are believed.</summary>
    private void CheckAsset(JsonObject asset)
    {
        if (asset["bundle"] is { } bundle && content.Find((string)bundle!) is { } made
            && !made.Holds((string)asset["name"]!))
            Report(asset, $"the bundle {bundle} has no {asset["name"]}");
    }

    private void CheckUnlock(JsonObject row)
    {
        if (row["unlockLevelId"] is not { } level || (int)level == 0)
            return;
        var chapters = Entry(configuration.RowsOf("venues"), (int)Nearest(row, "venueId"))?["chapters"]?.AsArray();
        var levels = Entry(chapters, (int)row["unlockChapterId"]!)?["levels"]?.AsArray();
        if (Entry(levels, (int)level) is null)
            Report(row, $"it waits for chapter {row["unlockChapterId"]}, level {level}, which is not there");
    }

    /// <summary>A copied row needs a number of its own, and the game looks for levels up to the first gap.</summary>
    private void CheckNumbers(JsonArray rows)
    {
        var known = new HashSet<int>();
        foreach (var row in rows)
        {
            if (Configuration.NumberOf(row) is not { } number)
                continue;
            if (!known.Add(number))
                Report(row!, "this number is taken");
            else if (rows.GetPropertyName() == "levels" && number > 1 && !known.Contains(number - 1))
                Report(row!, $"there is no {number - 1} before it");
        }
    }

    /// <summary>Letters for the types of guests, with or without the number of their orders.</summary>
    private void CheckGuests(JsonNode card)
    {
        var types = Nearest(card, "characterIds").AsArray()
            .Select(id => Entry(configuration.RowsOf("characters"), (int)id!)?["type"]?.ToString()[0]);
        foreach (var letter in card.ToString().TrimEnd([.. "123456789"]))
        {
            if (!types.Contains(letter))
                Report(card, $"no guest of this chapter is of a type with {letter}");
        }
    }

    private static JsonNode? Entry(JsonArray? rows, int number) =>
        rows?.FirstOrDefault(row => Configuration.NumberOf(row) == number);

    private static JsonNode Nearest(JsonNode node, string member) =>
        node is JsonObject row && row[member] is { } value ? value : Nearest(node.Parent!, member);

    private void Report(JsonNode place, string problem) =>
        Log.Error($"{configuration.PlaceOf(place)}: {problem}.");
}
