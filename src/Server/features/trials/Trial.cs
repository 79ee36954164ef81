using System.Reflection;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Marrowick.Server;

/// <summary>
/// Other rules for a while, to try out what the shipped configuration does not show. A trial is a file of tables and
/// constants, NAME.trial.json, which lies with its feature. Its rows change those with the same ids, member by member,
/// or are new, and that goes for rows within rows too. They hold for server and game; what stands under "server" is not
/// for the game.
/// </summary>
/// <param name="Value">What stands behind the name, for features that ask for it; may be empty.</param>
internal sealed record Trial(string Name, string Value, JsonObject Tables)
{
    private const string FileEnding = ".trial.json";

    private static readonly JsonDocumentOptions s_Reading = new() { CommentHandling = JsonCommentHandling.Skip };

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
        var tables = JsonNode.Parse(file, documentOptions: s_Reading)!.AsObject();
        return new Trial(parts[0], parts.ElementAtOrDefault(1) ?? "", tables);
    }

    /// <returns>All that has changed, in whole rows, as the game reads them.</returns>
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

    /// <summary>For the game a constant is a number or a text.</summary>
    private static JsonObject ToRow(string name, JsonNode value) => value.GetValueKind() switch
    {
        JsonValueKind.String => new JsonObject { ["id"] = name, ["stringValue"] = value.DeepClone() },
        JsonValueKind.True => new JsonObject { ["id"] = name, ["value"] = 1 },
        JsonValueKind.False => new JsonObject { ["id"] = name, ["value"] = 0 },
        _ => new JsonObject { ["id"] = name, ["value"] = value.DeepClone() },
    };
}
