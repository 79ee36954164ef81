using System.Text.Json.Nodes;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Checks every row and value of a configuration that the game can read, and logs dangling references and impossible
/// values. Members are identified by name, in any table. Features set the rules.
/// </summary>
internal sealed partial class ConfigurationCheck(Configuration configuration, TextCheck texts, ContentWriter content)
{
    private readonly HashSet<(string Table, string Member, int Id)> m_Named = [];

    public ContentWriter Content => content;

    /// <summary>Finds a row by its id or level.</summary>
    public static JsonNode? Entry(JsonArray? rows, int number) =>
        rows?.FirstOrDefault(row => Configuration.NumberOf(row) == number);

    /// <summary>Member of the row, or of the nearest enclosing row that has it.</summary>
    public static JsonNode Nearest(JsonNode node, string member) =>
        node is JsonObject row && row[member] is { } value ? value : Nearest(node.Parent!, member);

    public static IEnumerable<T> AllIn<T>(SceneObject[] scene) where T : Component =>
        scene.SelectMany(root => root.FindAllBelow<T>(withInactive: true));

    public JsonArray RowsOf(string table) => configuration.RowsOf(table);

    public JsonNode? Find(string table, int id) => Entry(configuration.RowsOf(table), id);

    /// <summary>Marks the text as used, and returns whether it exists.</summary>
    public bool HasText(string id) => texts.Ask(id);

    /// <summary>Checks a text whose id the game composes from numbers or names of the entry.</summary>
    public void NeedsText(JsonNode place, string id)
    {
        if (!HasText(id))
            Report(place, $"there is no text {id}");
    }

    /// <summary>Logs a problem with file and entry.</summary>
    public void Report(JsonNode place, string problem) => configuration.Report(place, problem);

    public void Run(IEnumerable<FeatureContent> features)
    {
        foreach (var feature in features)
            feature.Check(this);
        Visit(configuration.Tables);
        foreach (var (member, table) in m_Tables.Where(pair => m_NamesAll.Contains(pair.Key)))
        {
            // Negative ids are built into the game.
            foreach (var row in configuration.RowsOf(table).Where(row => Configuration.NumberOf(row) > 0))
            {
                if (!m_Named.Contains((table, member, Configuration.NumberOf(row)!.Value)))
                    configuration.Report(row!, $"it stands in no {member}");
            }
        }
        CheckCircles();
        m_LastSteps.ForEach(step => step());
    }

    private void Visit(JsonNode node)
    {
        try
        {
            Check(node);
        }
        catch (Exception fault)
        {
            // Readable for the game, but not in the usual form.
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
                m_RowChecks.ForEach(check => check(row));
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
        if (m_Tables.TryGetValue(member, out var table) && value.TryGetValue(out int id))
        {
            m_Named.Add((table, member, id));
            if (id > 0 || value.Parent is JsonArray)
                CheckRow(value, table, id, m_PartMembers.Contains(member));
        }
        else if (member.StartsWith("locId", StringComparison.Ordinal) && !texts.Ask(value.ToString()))
        {
            configuration.Report(value, $"there is no text {value}");
        }
        else if (m_ValueChecks.TryGetValue(member, out var check))
        {
            check(value);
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

    /// <summary>Checks an item with its amount, such as a price or a reward.</summary>
    private void CheckItem(JsonObject item)
    {
        if (item["refId"] is not { } id)
            return;
        if (!m_Items.TryGetValue(item["type"]!.ToString(), out var table))
            configuration.Report(item, $"nobody knows where to look for a {item["type"]}");
        else if (table is not null)
            CheckRow(item, table, (int)id, isPart: true);
    }

    /// <summary>Checks a reference to an asset or scene. Bundles that are not made yet are not checked.</summary>
    private void CheckAsset(JsonObject asset)
    {
        if (asset["bundle"] is { } bundle && content.Find(bundle.ToString()) is { } made
            && asset["name"]!.ToString() is var name && !made.Holds(name) && content.FindScene(name) is null)
            configuration.Report(asset, $"the bundle {bundle} has no {asset["name"]}");
    }

    private void CheckRange(JsonValue value, string member, double number)
    {
        var mayBeBelowZero = member is "rewardId" or "percent" || (int)number == SupplyUtils.kDispenserDrain
            || member.StartsWith("happinessChange", StringComparison.Ordinal);
        var isPercent = member == "initialMood" || member.EndsWith("Percent");
        if (number < 0 && !mayBeBelowZero || number == 0 && m_AboveZero.Contains(member))
            configuration.Report(value, $"{value} is too little");
        else if (number > 100 && isPercent)
            configuration.Report(value, $"{value} is more than 100 percent");
    }

    private void CheckLength(JsonArray list)
    {
        var (least, most) = m_Lengths.GetValueOrDefault(MemberOf(list), (0, int.MaxValue));
        if (list.Count < least || list.Count > most)
            configuration.Report(list, $"it has too {(list.Count < least ? "few" : "many")} entries");
    }

    /// <summary>Numbers and texts such as times and guests may repeat, references may not.</summary>
    private void CheckRepetition(JsonArray list)
    {
        var isOfReferences = m_Tables.ContainsKey(MemberOf(list));
        foreach (var entry in list.Where(entry => isOfReferences || entry is JsonObject))
        {
            if (list.TakeWhile(other => other != entry).Any(other => JsonNode.DeepEquals(other, entry)))
                configuration.Report(entry!, "this stands there already");
        }
    }

    /// <summary>
    /// Checks the numbering of rows. Copied rows need an id of their own, the game looks for levels up to the first
    /// gap, and each star needs more points than the one before. Levels shared by several venues are counted in each of
    /// them. Event levels begin at 101, 201 …, and locked stations have level 0.
    /// </summary>
    private void CheckNumbers(JsonArray rows)
    {
        foreach (var ofVenue in rows.GroupBy(
            static row => row is JsonObject own && !own.ContainsKey("id") ? $"{own["venueId"]}" : ""))
        {
            CheckNumbers(ofVenue);
        }
    }

    private void CheckNumbers(IEnumerable<JsonNode?> rows)
    {
        var known = new Dictionary<int, JsonNode>();
        foreach (var row in rows.Where(row => Configuration.NumberOf(row) is not null))
        {
            var number = Configuration.NumberOf(row)!.Value;
            var before = known.GetValueOrDefault(number - 1);
            if (!known.TryAdd(number, row!))
                configuration.Report(
                    row!, $"this number is taken in {configuration.FileOf(known[number])}, {FindFree(number)} is free");
            else if (before is null && number % 100 > 1 && MemberOf(row!.Parent!) is "levels" or "winConditions")
                configuration.Report(row!, $"there is no {number - 1} before it");
            else if (MemberOf(row!.Parent!) == "winConditions" && row["target"] is { } target
                && (int)target <= (int?)before?["target"])
                configuration.Report(target, "this is no more than for the star before");
        }

        int FindFree(int after) => Enumerable.Range(after, rows.Count() + 1)
            .Except(rows.Select(Configuration.NumberOf).OfType<int>()).First();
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

    /// <summary>Name of the member that holds the node directly or in a list.</summary>
    private static string MemberOf(JsonNode node) =>
        node.Parent is JsonArray list ? MemberOf(list) : node.GetPropertyName();
}
