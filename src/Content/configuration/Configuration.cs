using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>All tables by which the game and its server run, joined out of the data files of a folder.</summary>
internal sealed class Configuration
{
    /// <summary>Whatever stands under this name is left out of the document that the game gets.</summary>
    private const string ServerOnly = "server";

    private static readonly JsonDocumentOptions s_Reading = new()
    {
        CommentHandling = JsonCommentHandling.Skip,
        AllowDuplicateProperties = false,
    };

    private static readonly JsonSerializerOptions s_Writing = new()
    {
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    /// <summary>Where the rows of the tables come from.</summary>
    private readonly Dictionary<JsonNode, string> m_Files = [];

    public Configuration(string folder)
    {
        foreach (var file in Directory.GetFiles(folder, "*.json").Order(StringComparer.Ordinal))
        {
            var name = Path.GetFileName(file);
            try
            {
                var content = JsonNode.Parse(File.ReadAllText(file), documentOptions: s_Reading);
                Join(Tables, RowPattern.Fill(content!).AsObject(), name);
            }
            catch (JsonException fault)
            {
                var problem = fault.Message.Split(" LineNumber")[0];
                throw new InvalidDataException($"{name}, line {fault.LineNumber + 1}: {problem}", fault);
            }
            catch (Exception fault)
            {
                throw new InvalidDataException($"{name}: {fault.Message}", fault);
            }
        }
    }

    public JsonObject Tables { get; } = [];

    public JsonObject Constants =>
        Tables["constants"] as JsonObject ?? throw new InvalidDataException("there are no constants");

    /// <summary>What tells an entry of a list from the others.</summary>
    public static int? NumberOf(JsonNode? entry) =>
        entry is JsonObject row && (row["id"] ?? row["level"] ?? row["star"]) is JsonValue value
        && value.TryGetValue(out int number) ? number : null;

    public JsonArray RowsOf(string table) => (Tables[table] ?? Tables[ServerOnly]?[table]) as JsonArray ?? [];

    public string WriteForServer() => Tables.ToJsonString(s_Writing);

    public string WriteForGame()
    {
        var tables = WithoutServerOnly(Tables)!.AsObject();
        tables["constants"] = ConstantRows();
        return tables.ToJsonString(s_Writing);
    }

    /// <summary>The game wants them as a list.</summary>
    public JsonArray ConstantRows() => new([.. Constants.Select(ToRow)]);

    /// <summary>Logs it with file and entry, as in "dishes.json: stations 12, levels 1".</summary>
    public void Report(JsonNode place, string problem)
    {
        var entry = place == Tables ? "The configuration" : $"{FileOf(place)}: {PathOf(place)[2..]}";
        Log.Error($"{entry}: {problem}.");
    }

    private static string PathOf(JsonNode node) => node.Parent switch
    {
        null => "",
        JsonArray list => $"{PathOf(list)} {NumberOf(node) ?? node.GetElementIndex() + 1}",
        var owner => $"{PathOf(owner)}, {node.GetPropertyName()}",
    };

    private static KeyValuePair<string, JsonNode?> Member(string name, JsonNode? value) => new(name, value);

    /// <summary>A constant is a number or a text; switches are numbers too.</summary>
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

    private static JsonNode? WithoutServerOnly(JsonNode? node) => node switch
    {
        JsonObject members => new JsonObject(members
            .Where(member => member.Key != ServerOnly)
            .Select(member => Member(member.Key, WithoutServerOnly(member.Value)))),
        JsonArray items => new JsonArray([.. items.Select(WithoutServerOnly)]),
        _ => node?.DeepClone(),
    };

    private string? FileOf(JsonNode? node) =>
        node is null ? null : m_Files.GetValueOrDefault(node) ?? FileOf(node.Parent);

    /// <summary>Several files may have rows of one table.</summary>
    private void Join(JsonObject target, JsonObject source, string file)
    {
        foreach (var (name, value) in source.ToArray())
        {
            source.Remove(name);
            if (target.TryAdd(name, value))
                m_Files[value!] = file;
            else if (value is JsonObject members)
                Join(target[name]!.AsObject(), members, file);
            else if (value is JsonArray rows)
                AddRows(target[name]!.AsArray(), rows, file);
            else
                throw new InvalidDataException($"{name} stands in another file already.");
        }
    }

    private void AddRows(JsonArray target, JsonArray rows, string file)
    {
        foreach (var row in rows.ToArray())
        {
            rows.Remove(row);
            target.Add(row);
            m_Files[row!] = file;
        }
    }
}
