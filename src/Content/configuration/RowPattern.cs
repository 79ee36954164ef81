using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Marrowick.Content;

/// <summary>
/// Lets many rows say once what they have in common. Any list of rows may be written as
/// <c>{ "parameters": ["stars"], "each": { … }, "rows": [ … ] }</c>. Every row then also has the members of "each" that
/// it does not have itself. <c>"{id}"</c> in them takes what the row has under that name, or else the row around it,
/// and <c>"{stars 2}"</c> the second entry of its stars. Parameters only serve this and do not stay in the row.
/// </summary>
internal static partial class RowPattern
{
    public static JsonNode? Fill(JsonNode? node) => Fill(node, null);

    private static JsonNode? Fill(JsonNode? node, Scope? scope) => node switch
    {
        JsonObject pattern when pattern.ContainsKey("rows") => FillRows(pattern, scope),
        JsonObject members => new JsonObject(
            members.Select(member => KeyValuePair.Create(member.Key, Fill(member.Value, scope)))),
        JsonArray items => new JsonArray([.. items.Select(item => Fill(item, scope))]),
        JsonValue value when scope is not null && value.TryGetValue(out string? text) => FillText(text, scope),
        _ => node?.DeepClone(),
    };

    private static JsonArray FillRows(JsonObject pattern, Scope? scope)
    {
        var parameters = pattern["parameters"]?.AsArray().Select(name => (string)name!).ToArray() ?? [];
        var rows = pattern["rows"] is JsonArray written ? written : Fill(pattern["rows"], scope)!.AsArray();
        return new JsonArray([.. rows.Select(row => FillRow(row!.AsObject(), pattern["each"], parameters, scope))]);
    }

    private static JsonObject FillRow(JsonObject row, JsonNode? each, string[] parameters, Scope? scope)
    {
        var whole = row.DeepClone().AsObject();
        foreach (var (name, value) in each?.AsObject() ?? [])
        {
            if (!whole.ContainsKey(name))
                whole.Add(name, value?.DeepClone());
        }

        var inside = new Scope(whole, scope);
        foreach (var name in parameters.Where(whole.ContainsKey))
            whole[name] = Fill(whole[name], inside);
        return new JsonObject(whole
            .Where(member => !parameters.Contains(member.Key))
            .Select(member => KeyValuePair.Create(member.Key, Fill(member.Value, inside))));
    }

    /// <summary>A text that is nothing but a placeholder becomes what that stands for, a number or a list.</summary>
    private static JsonNode? FillText(string text, Scope scope) =>
        Placeholder().Match(text) is { Success: true } match && match.Length == text.Length
            ? scope.Find(match).DeepClone()
            : Placeholder().Replace(text, found => scope.Find(found).ToString());

    [GeneratedRegex(@"\{(?<name>\w+)( (?<number>\d+))?\}")]
    private static partial Regex Placeholder();

    private sealed record Scope(JsonObject Row, Scope? Outer)
    {
        public JsonNode Find(Match placeholder)
        {
            for (var scope = this; scope is not null; scope = scope.Outer)
            {
                if (scope.Row[placeholder.Groups["name"].Value] is not { } value)
                    continue;
                if (!int.TryParse(placeholder.Groups["number"].Value, out var number))
                    return value;
                if (value is JsonArray list && number > 0 && number <= list.Count)
                    return list[number - 1]!;
                break;
            }
            throw new InvalidDataException($"Nothing is there for {placeholder} in the row {Row.ToJsonString()}");
        }
    }
}
