using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Marrowick.Content;

/// <summary>
/// Lets many rows say once what they have in common. Any list of rows may be written as
/// <c>{ "parameters": ["stars"], "each": { … }, "rows": [ … ] }</c>. Every row then also has the members of "each" that
/// it does not have itself. <c>"{id}"</c> stands for what the row has under that name, or else the row around it, and
/// <c>"{stars 2}"</c> for the second of its stars. Parameters only serve this and do not stay in the row.
/// A list in "each" that is written so, without rows, takes the rows that each row has there.
/// What several files need stands in one of them under "patterns", with a name. The others write
/// <c>{ "each": "guest", "rows": [ … ] }</c>, and with <c>"with": { … }</c> what all of their own rows have besides.
/// </summary>
internal static partial class RowPattern
{
    /// <param name="find">Gives the shared pattern of a name, or null.</param>
    public static JsonNode Fill(JsonNode node, Func<string, JsonNode?> find)
    {
        var filled = Fill(Complete(node, find), scope: null);
        return Placeholder().Match(filled.ToJsonString()) is { Success: true } open
            ? throw new InvalidDataException($"{open} is taken before it is there")
            : filled;
    }

    /// <summary>Puts shared patterns where their names stand.</summary>
    private static JsonNode Complete(JsonNode node, Func<string, JsonNode?> find)
    {
        foreach (var inside in (node as JsonObject)?.Select(member => member.Value) ?? node as JsonArray ?? [])
        {
            if (inside is not null)
                Complete(inside, find);
        }
        if (node is JsonObject members && members["each"] is JsonValue name)
        {
            var pattern = find((string)name!) ?? throw new InvalidDataException($"There is no pattern {name}");
            members.Remove("each");
            foreach (var (part, value) in pattern.AsObject())
                members.Add(part, value!.DeepClone());
        }
        return node;
    }

    private static JsonNode Fill(JsonNode node, Scope? scope) => node switch
    {
        JsonObject pattern when IsPattern(pattern) => FillRows(pattern, scope),
        JsonObject members => new JsonObject(
            members.Select(member => KeyValuePair.Create(member.Key, FillIn(members, member.Value, scope)))!),
        JsonArray items => new JsonArray([.. items.Select(item => FillIn(items, item, scope))]),
        JsonValue value when scope is not null && value.TryGetValue(out string? text) => FillText(text, scope),
        _ => node.DeepClone(),
    };

    private static JsonNode FillIn(JsonNode owner, JsonNode? value, Scope? scope) => value is null
        ? throw new InvalidDataException($"Leave out what is null in {NameOf(owner)}")
        : Fill(value, scope);

    private static bool IsPattern(JsonNode? node) => node is JsonObject members && members.ContainsKey("each");

    private static JsonArray FillRows(JsonObject pattern, Scope? scope)
    {
        var (each, more) = (pattern["each"]!.AsObject(), pattern["with"]?.AsObject() ?? []);
        // What stands here comes first, so that the pattern can take it.
        var members = more.Concat(each.Where(member => !more.ContainsKey(member.Key))).ToArray();
        var parameters = pattern["parameters"]?.AsArray().Select(name => (string)name!).ToArray() ?? [];
        var rows = pattern["rows"]?.AsArray() ?? [];
        return new JsonArray([.. rows.Select(row => row is JsonObject own
            ? FillRow(own, members, parameters, scope)
            : throw new InvalidDataException($"{row?.ToJsonString() ?? "null"} is no row"))]);
    }

    private static JsonObject FillRow(
        JsonObject row, KeyValuePair<string, JsonNode?>[] each, string[] parameters, Scope? scope)
    {
        var whole = row.DeepClone().AsObject();
        foreach (var (name, value) in each)
        {
            if (!whole.TryGetPropertyValue(name, out var own))
            {
                whole.Add(name, value?.DeepClone());
            }
            else if (IsPattern(value) && own is JsonArray)
            {
                // Behind all that its rows can take.
                whole.Remove(name);
                whole.Add(name, WithRows(value!, own));
            }
        }

        // One after the other: a member may take what stands before it.
        var inside = new Scope(whole, scope);
        foreach (var name in whole.Select(member => member.Key).ToArray())
            whole[name] = FillIn(whole, whole[name], inside);
        foreach (var name in parameters)
            whole.Remove(name);
        return whole;
    }

    private static JsonNode WithRows(JsonNode pattern, JsonNode rows)
    {
        var whole = pattern.DeepClone();
        whole["rows"] = rows.DeepClone();
        return whole;
    }

    /// <summary>A text that is nothing but a placeholder becomes what that stands for, a number or a list.</summary>
    private static JsonNode FillText(string text, Scope scope) =>
        Placeholder().Match(text) is { Success: true } match && match.Length == text.Length
            ? scope.Find(match).DeepClone()
            : Placeholder().Replace(text, found => scope.Find(found).ToString());

    private static string NameOf(JsonNode row) =>
        Configuration.NumberOf(row) is { } number ? $"row {number}" : row.ToJsonString();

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
            throw new InvalidDataException($"Nothing is there for {placeholder} in {NameOf(Row)}");
        }
    }
}
