using System.Reflection;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Marrowick.Server;

/// <summary>
/// Temporary changes to the configuration, to try out what the shipped one does not show. A trial is a file
/// NAME.trial.json in its feature's folder, with tables and constants. Rows replace members of existing rows with the
/// same id, also in nested lists, or are added. They apply to server and game; members under "server" are not sent to
/// the game.
/// </summary>
/// <param name="Value">Text after "NAME=", for features that use it; may be empty.</param>
internal sealed record Trial(string Name, string Value, JsonObject Tables)
{
    private const string FileEnding = ".trial.json";

    private static readonly JsonDocumentOptions s_JsonOptions = new() { CommentHandling = JsonCommentHandling.Skip };

    /// <exception cref="ArgumentException">There is no such trial.</exception>
    public static Trial? Find(ServerOptions options)
    {
        if (options.Trial is null)
            return null;
        var parts = options.Trial.Split('=', 2);
        var files = options.FeatureAssemblies.SelectMany(FindFiles).ToDictionary();
        if (!files.TryGetValue(parts[0], out var assembly))
            throw new ArgumentException($"There is no trial {parts[0]}. Known are [{string.Join(", ", files.Keys)}].");
        using var file = assembly.GetManifestResourceStream(parts[0] + FileEnding)!;
        var tables = JsonNode.Parse(file, documentOptions: s_JsonOptions)!.AsObject();
        return new Trial(parts[0], parts.ElementAtOrDefault(1) ?? "", tables);
    }

    /// <returns>All changed rows in full, as the game reads them.</returns>
    public JsonObject Change(JsonObject tables)
    {
        Change(tables, Tables);
        var changed = Tables.Where(table => table.Key != "server").Select(table => KeyValuePair.Create(
            table.Key, WithoutServerOnly(FindChanged(tables[table.Key]!, table.Value!))));
        var forGame = new JsonObject(changed);
        if (forGame["constants"] is JsonObject constants)
            forGame["constants"] = new JsonArray([.. constants.Select(member => ToRow(member.Key, member.Value!))]);
        return forGame;
    }

    private static void Change(JsonObject row, JsonObject changes)
    {
        foreach (var (name, change) in changes)
        {
            if (row[name] is JsonObject members && change is JsonObject newMembers)
                Change(members, newMembers);
            else if (row[name] is JsonArray rows && change is JsonArray { Count: > 0 } newRows && newRows.All(HasId))
                Change(rows, newRows);
            else
                row[name] = change?.DeepClone();
        }
    }

    private static void Change(JsonArray rows, JsonArray changes)
    {
        foreach (var change in changes)
        {
            if (FindRow(rows, change!) is { } row)
                Change(row, change!.AsObject());
            else
                rows.Add(change!.DeepClone());
        }
    }

    private static JsonNode FindChanged(JsonNode table, JsonNode change) => change is JsonArray rows && rows.All(HasId)
        ? new JsonArray([.. rows.Select(row => FindRow(table.AsArray(), row!)!.DeepClone())])
        : change;

    private static bool HasId(JsonNode? row) => row is JsonObject members && members.ContainsKey("id");

    private static JsonObject? FindRow(JsonArray rows, JsonNode sought) =>
        rows.FirstOrDefault(row => HasId(row) && JsonNode.DeepEquals(row!["id"], sought["id"]))?.AsObject();

    private static IEnumerable<(string Name, Assembly Assembly)> FindFiles(Assembly assembly) => assembly
        .GetManifestResourceNames()
        .Where(name => name.EndsWith(FileEnding, StringComparison.Ordinal))
        .Select(name => (name[..^FileEnding.Length], assembly));

    private static JsonNode? WithoutServerOnly(JsonNode? node) => node switch
    {
        JsonObject members => new JsonObject(members
            .Where(member => member.Key != "server")
            .Select(member => KeyValuePair.Create(member.Key, WithoutServerOnly(member.Value)))),
        JsonArray rows => new JsonArray([.. rows.Select(WithoutServerOnly)]),
        _ => node?.DeepClone(),
    };

    /// <summary>The game expects constants to be numbers or texts.</summary>
    private static JsonObject ToRow(string name, JsonNode value) => value.GetValueKind() switch
    {
        JsonValueKind.String => new JsonObject { ["id"] = name, ["stringValue"] = value.DeepClone() },
        JsonValueKind.True => new JsonObject { ["id"] = name, ["value"] = 1 },
        JsonValueKind.False => new JsonObject { ["id"] = name, ["value"] = 0 },
        _ => new JsonObject { ["id"] = name, ["value"] = value.DeepClone() },
    };
}
