using System.Reflection;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Marrowick.Server;

/// <summary>
/// Other rules for a while, to try out what the shipped configuration does not show. A trial is a file of tables and
/// constants, NAME.trial.json, which lies with its feature. They hold for server and game, instead of the rows and
/// constants with the same ids and names; what stands under "server" is not for the game.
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

    /// <summary>As the game reads them.</summary>
    public JsonObject DescribeForGame()
    {
        var tables = WithoutServerOnly(Tables)!.AsObject();
        if (tables["constants"] is JsonObject constants)
            tables["constants"] = new JsonArray([.. constants.Select(member => ToRow(member.Key, member.Value!))]);
        return tables;
    }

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
