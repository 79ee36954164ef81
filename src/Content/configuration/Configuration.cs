/*
 * Merges all JSON files into one tree, from which the copies for the server and the game are
 * written. The constructor first collects the shared patterns of all files, then expands and joins
 * file by file, and adds default constants last. Beside the tree it keeps the file of each table
 * and row, so that a problem found later can be reported with its place. Features may still change
 * the tree before it is written.
 */
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>All tables of the game and its server, merged from the JSON files of all features.</summary>
internal sealed class Configuration
{
    /// <summary>Members of this name are left out of the game's copy.</summary>
    private const string ServerOnly = "server";

    /// <summary>
    /// A member that is written twice in one object fails the reading instead of hiding the other.
    /// </summary>
    private static readonly JsonDocumentOptions s_Reading = new()
    {
        CommentHandling = JsonCommentHandling.Skip,
        AllowDuplicateProperties = false,
    };

    /// <summary>
    /// Keeps accented letters and signs such as &amp; readable instead of escaping them. The result
    /// is plain JSON, not meant for embedding in HTML.
    /// </summary>
    private static readonly JsonSerializerOptions s_Writing = new()
    {
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    /// <summary>File of each table row.</summary>
    private readonly Dictionary<JsonNode, string> m_Files = [];

    public Configuration(ProjectFiles files)
    {
        // The array matters: a lazy query would read the files again in the second loop, with
        // their patterns still inside.
        var documents = files.Find(".json").Select(file => (File: file, Content: Read(files, file))).ToArray();
        var patterns = new Dictionary<string, (string File, JsonNode Pattern)>();
        foreach (var (file, content) in documents)
        {
            foreach (var (name, pattern) in TakeOut(content, "patterns") ?? [])
            {
                if (!patterns.TryAdd(name, (file, pattern!)))
                    throw new InvalidDataException($"The pattern {name} is in {patterns[name].File} and in {file}.");
            }
        }
        // Needs a loop of its own, since a file may use a pattern from a file that comes after it.
        foreach (var (file, content) in documents)
        {
            In(file, () =>
            {
                // An unknown name gives a default tuple, whose Pattern is null; RowPattern turns
                // that into an exception.
                var filled = RowPattern.Fill(content, name => patterns.GetValueOrDefault(name).Pattern);
                Join(Tables, filled.AsObject(), file);
            });
        }
        AddDefaults();
    }

    public JsonObject Tables { get; } = [];

    public JsonObject Constants =>
        Tables["constants"] as JsonObject ?? throw new InvalidDataException("there are no constants");

    /// <summary>Id or level by which an entry of a list is known, or null.</summary>
    public static int? NumberOf(JsonNode? entry) =>
        entry is JsonObject row && (row["id"] ?? row["level"] ?? row["star"]) is JsonValue value
        && value.TryGetValue(out int number) ? number : null;

    /// <summary>
    /// Looks among the shared tables first, then among those of the server. A missing table gives a
    /// new empty list that is not part of the tree, so rows added to it would be lost.
    /// </summary>
    public JsonArray RowsOf(string table) => (Tables[table] ?? Tables[ServerOnly]?[table]) as JsonArray ?? [];

    /// <summary>
    /// Contains everything, and constants stay an object here.
    /// </summary>
    public string WriteForServer() => Tables.ToJsonString(s_Writing);

    public string WriteForGame()
    {
        // This is a deep copy, so replacing the constants leaves Tables as it was.
        var tables = WithoutServerOnly(Tables)!.AsObject();
        tables["constants"] = ConstantRows();
        return tables.ToJsonString(s_Writing);
    }

    /// <summary>The game expects constants as a list.</summary>
    public JsonArray ConstantRows() => new([.. Constants.Select(ToRow)]);

    /// <summary>Logs a problem with file and entry, as in "venues/diner/dishes.json: stations 12, levels 1".</summary>
    public void Report(JsonNode place, string problem)
    {
        // The path begins with ", ", which is cut off: ", stations 12, levels 1" becomes "stations
        // 12, levels 1". The root has an empty path and so needs its own wording.
        var entry = place == Tables ? "The configuration" : $"{FileOf(place)}: {PathOf(place)[2..]}";
        Log.Error($"{entry}: {problem}.");
    }

    /// <summary>
    /// Climbs to the nearest ancestor with a known file. A row's own entry thus goes before that of
    /// its table, which names only the first file that had the table.
    /// </summary>
    public string? FileOf(JsonNode? node) =>
        node is null ? null : m_Files.GetValueOrDefault(node) ?? FileOf(node.Parent);

    private static JsonObject Read(ProjectFiles files, string file)
    {
        JsonObject? content = null;
        In(file, () => content = JsonNode.Parse(files.Read(file), documentOptions: s_Reading)!.AsObject());
        return content!;
    }

    /// <summary>Adds the file name to any exception.</summary>
    private static void In(string file, Action work)
    {
        try
        {
            work();
        }
        catch (JsonException fault)
        {
            // The message ends with a position that counts lines from zero; it is cut off and the
            // line given counted from one.
            var problem = fault.Message.Split(" LineNumber")[0];
            throw new InvalidDataException($"{file}, line {fault.LineNumber + 1}: {problem}", fault);
        }
        catch (Exception fault)
        {
            throw new InvalidDataException($"{file}: {fault.Message}", fault);
        }
    }

    /// <summary>
    /// Removing the member also keeps it from being joined as if it were a table.
    /// </summary>
    private static JsonObject? TakeOut(JsonObject owner, string name)
    {
        var value = owner[name] as JsonObject;
        owner.Remove(name);
        return value;
    }

    /// <summary>
    /// A row without a number is named by its position from one, so the third is 3.
    /// </summary>
    private static string PathOf(JsonNode node) => node.Parent switch
    {
        null => "",
        JsonArray list => $"{PathOf(list)} {NumberOf(node) ?? node.GetElementIndex() + 1}",
        var owner => $"{PathOf(owner)}, {node.GetPropertyName()}",
    };

    private static KeyValuePair<string, JsonNode?> Member(string name, JsonNode? value) => new(name, value);

    /// <summary>Constants are numbers or texts; booleans are stored as numbers.</summary>
    private static JsonObject ToRow(KeyValuePair<string, JsonNode?> constant) => new(
    [
        Member("id", constant.Key),
        constant.Value!.GetValueKind() switch
        {
            JsonValueKind.String => Member("stringValue", constant.Value.DeepClone()),
            JsonValueKind.True => Member("value", 1),
            JsonValueKind.False => Member("value", 0),
            _ => Member("value", constant.Value.DeepClone()),
        },
    ]);

    /// <summary>
    /// Leaves out the server's members at any depth. Values are cloned because a JSON node can have
    /// only one parent.
    /// </summary>
    private static JsonNode? WithoutServerOnly(JsonNode? node) => node switch
    {
        JsonObject members => new JsonObject(members
            .Where(member => member.Key != ServerOnly)
            .Select(member => Member(member.Key, WithoutServerOnly(member.Value)))),
        JsonArray items => new JsonArray([.. items.Select(WithoutServerOnly)]),
        _ => node?.DeepClone(),
    };

    /// <summary>Merges a file into the tables. Several files may add rows to one table.</summary>
    private void Join(JsonObject target, JsonObject source, string file)
    {
        // Iterates over a copy, as each member is removed from the source: a node must lose its
        // parent before it can join another. Objects merge member by member and lists row by row.
        // A number or text that is already there ends in the exception, so two files cannot set
        // the same constant.
        foreach (var (name, value) in source.ToArray())
        {
            source.Remove(name);
            if (target.TryAdd(name, value))
                m_Files[value!] = file;
            else if (target[name] is JsonObject known && value is JsonObject members)
                Join(known, members, file);
            else if (target[name] is JsonArray list && value is JsonArray rows)
                AddRows(list, rows, file);
            else
                throw new InvalidDataException($"{name} is in {FileOf(target[name])} too");
        }
    }

    /// <summary>Sorts the rows, so that their order does not depend on file names.</summary>
    private void AddRows(JsonArray target, JsonArray rows, string file)
    {
        // Before the rows mix, those without a file get that of the table. TryAdd keeps what an
        // earlier merge recorded, so with a third file the rows of the second keep theirs.
        foreach (var row in target)
            m_Files.TryAdd(row!, FileOf(target)!);
        foreach (var row in rows)
            m_Files[row!] = file;
        // Rows without a number come first, and equal numbers both stay, in the order of their
        // files. A table that stands in one file only never gets here and keeps its written order.
        JsonNode?[] all = [.. target.Concat(rows).OrderBy(NumberOf)];
        // Both lists let go of their rows before these are added again, as a row that still has a
        // parent is refused.
        target.Clear();
        rows.Clear();
        Array.ForEach(all, target.Add);
    }

    /// <summary>Adds default values for constants that no feature sets.</summary>
    private void AddDefaults()
    {
        if (Tables["defaultConstants"] is not JsonObject defaults)
            return;
        var file = FileOf(defaults)!;
        Tables.Remove("defaultConstants");
        if (Tables.TryAdd("constants", new JsonObject()))
            m_Files[Constants] = file;
        foreach (var (name, value) in defaults.ToArray())
        {
            defaults.Remove(name);
            // A constant that a feature sets wins: with 8 there and a default of 5, 8 stays.
            if (Constants.TryAdd(name, value))
                m_Files[value!] = file;
        }
    }
}
