using System.Text.Json.Nodes;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Follows every reference of a configuration that the game can read, and logs what leads nowhere or makes no sense.
/// Members are known by their names, whatever table they stand in.
/// </summary>
internal sealed partial class ConfigurationCheck(Configuration configuration, TextCheck texts, ContentWriter content)
{
    /// <summary>Members that name rows by their ids, and the table of those. Ids below 1 name none.</summary>
    private static readonly Dictionary<string, string> s_Tables = new()
    {
        ["categoryId"] = "avatarItemCategories",
        ["characterId"] = "characters",
        ["characterIds"] = "characters",
        ["composition"] = "supplies",
        ["costId"] = "costs",
        ["energyRefillCostId"] = "costs",
        ["eventEnergyRefillCostId"] = "costs",
        ["extraRewardId"] = "rewards",
        ["idOfStarCurrency"] = "currencies",
        ["ingredients"] = "supplies",
        ["layoutId"] = "layouts",
        ["neighborhoodId"] = "neighborhoods",
        ["outfit"] = "avatarItems",
        ["parentId"] = "mapCategories",
        ["rewardId"] = "rewards",
        ["rewardIds"] = "rewards",
        ["stationIds"] = "stations",
        ["supplyId"] = "supplies",
        ["supplyIds"] = "supplies",
        ["unlockVenueId"] = "venues",
        ["unlocks"] = "featureUnlocks",
        ["venueId"] = "venues",
        ["venueIds"] = "venues",
        ["venueLayoutId"] = "layouts",
    };

    /// <summary>Members that name all rows of their table. What nobody makes, serves or visits was forgotten.</summary>
    private static readonly string[] s_NamesAll =
        ["characterIds", "stationIds", "supplyIds", "venueIds", "venueLayoutId"];

    /// <summary>Types of items, and the table of what they refer to.</summary>
    private static readonly Dictionary<string, string> s_Items = new()
    {
        ["boost"] = "boosts",
        ["currency"] = "currencies",
        ["featureUnlock"] = "featureUnlocks",
        ["reward"] = "rewards",
    };

    private readonly HashSet<(string Member, int Id)> m_Named = [];

    public void Run()
    {
        Visit(configuration.Tables);
        foreach (var member in s_NamesAll)
        {
            foreach (var row in configuration.RowsOf(s_Tables[member]))
            {
                if (!m_Named.Contains((member, Configuration.NumberOf(row)!.Value)))
                    configuration.Report(row!, $"it stands in no {member}");
            }
        }
        CheckNames("characters", "type", type => Character.ParseTypeFromString(type) != Character.Type.Unknown);
        CheckNames("featureUnlocks", "name", name => FeatureUnlockTypeUtils.Parse(name) != FeatureUnlockType.Unknown);
        CheckCircles();
        CheckPlaces();
    }

    private void Visit(JsonNode node)
    {
        try
        {
            Check(node);
        }
        catch (Exception fault)
        {
            // The game can read it, but it has not the usual form.
            configuration.Report(node, fault.Message.TrimEnd('.'));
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
                CheckMenu(row);
                break;
            case JsonArray list:
                CheckLength(list);
                CheckRepetition(list);
                CheckNumbers(list);
                break;
            default:
                CheckValue(node.AsValue());
                break;
        }
    }

    private void CheckValue(JsonValue value)
    {
        var member = MemberOf(value);
        if (value.TryGetValue(out double number))
            CheckRange(value, member, number);
        if (s_Tables.TryGetValue(member, out var table) && value.TryGetValue(out int id))
        {
            m_Named.Add((member, id));
            if (id > 0 || value.Parent is JsonArray)
                CheckRow(value, table, id, s_Parts.Contains(member));
        }
        else if (member.StartsWith("locId", StringComparison.Ordinal) && !texts.Ask(value.ToString()))
        {
            configuration.Report(value, $"there is no text {value}");
        }
        else if (member == "parties")
        {
            CheckGuests(value);
        }
    }

    private void CheckRow(JsonNode place, string table, int id, bool isPart)
    {
        var rows = configuration.RowsOf(table);
        if (Entry(rows, id) is not { } row)
            configuration.Report(place, $"{table} have no {id}");
        else if (isPart)
            NotePart(place, rows, row);
    }

    /// <summary>So many of something.</summary>
    private void CheckItem(JsonObject item)
    {
        if (item["refId"] is not { } id)
            return;
        if (!s_Items.TryGetValue(item["type"]!.ToString(), out var table))
            configuration.Report(item, $"nobody knows where to look for a {item["type"]}");
        else
            CheckRow(item, table, (int)id, isPart: true);
    }

    /// <summary>Bundles that are not made yet are believed.</summary>
    private void CheckAsset(JsonObject asset)
    {
        if (asset["bundle"] is { } bundle && content.Find(bundle.ToString()) is { } made
            && !made.Holds(asset["name"]!.ToString()))
            configuration.Report(asset, $"the bundle {bundle} has no {asset["name"]}");
    }

    private void CheckUnlock(JsonObject row)
    {
        if (row["unlockLevelId"] is not { } level || (int)level == 0)
            return;
        var venue = row["unlockVenueId"] ?? Nearest(row, "venueId");
        var chapters = Entry(configuration.RowsOf("venues"), (int)venue)?["chapters"]?.AsArray();
        var levels = Entry(chapters, (int)row["unlockChapterId"]!)?["levels"]?.AsArray();
        if (Entry(levels, (int)level) is null)
        {
            configuration.Report(
                row, $"it waits for chapter {row["unlockChapterId"]}, level {level}, which is not there");
        }
    }

    /// <summary>First letters of the types of guests, with or without the number of their orders.</summary>
    private void CheckGuests(JsonNode card)
    {
        var types = Nearest(card, "characterIds").AsArray()
            .Select(id => Entry(configuration.RowsOf("characters"), (int)id!)?["type"]?.ToString())
            .Distinct().ToLookup(type => type?[0]);
        var letters = card.ToString().TrimEnd([.. "123456789"]);
        if (letters == "")
            configuration.Report(card, "nobody comes");
        foreach (var letter in letters)
        {
            if (types[letter].Count() != 1)
                configuration.Report(card, $"{types[letter].Count()} types of guests here begin with {letter}");
        }
    }

    /// <summary>That which holds the node, at once or in a list.</summary>
    private static string MemberOf(JsonNode node) =>
        node.Parent is JsonArray list ? MemberOf(list) : node.GetPropertyName();

    private static JsonNode? Entry(JsonArray? rows, int number) =>
        rows?.FirstOrDefault(row => Configuration.NumberOf(row) == number);

    private static JsonNode Nearest(JsonNode node, string member) =>
        node is JsonObject row && row[member] is { } value ? value : Nearest(node.Parent!, member);
}
