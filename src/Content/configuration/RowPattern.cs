using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Marrowick.Content;

/// <summary>
/// Lets rows of a table share members. A list of rows may be written as
/// <c>{ "parameters": ["stars"], "each": { … }, "rows": [ … ] }</c>: every row gets the members of "each" that it does
/// not set itself. <c>"{id}"</c> is replaced by the row's value of that name, or that of the row around it, and
/// <c>"{stars 2}"</c> by the second entry of its list "stars". Parameters are removed from the finished row. A list in
/// "each" may have this form without "rows"; it then takes the rows that each row has there. Patterns for several files
/// have a name and stand in "patterns" in one of them. Others write <c>{ "each": "guest", "rows": [ … ] }</c>, and add
/// <c>"with": { … }</c> for members that all of their own rows share.
/// </summary>
internal static partial class RowPattern
{
    /// <param name="find">Returns the shared pattern of a name, or null.</param>
    public static JsonNode Fill(JsonNode node, Func<string, JsonNode?> find)
    {
        var filled = Fill(Complete(node, find), scope: null);
        return Placeholder().Match(filled.ToJsonString()) is { Success: true } open
            ? throw new InvalidDataException($"{open} is taken before it is there")
            : filled;
    }

    /// <summary>Replaces names of shared patterns by the patterns.</summary>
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
        // The row's own members come first, so that the pattern can refer to them.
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
                // Moved behind the members that its rows may refer to.
                whole.Remove(name);
                whole.Add(name, WithRows(value!, own));
            }
        }

        // In order: a member may refer to those before it.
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

    /// <summary>A text that is only a placeholder takes the value's type, such as a number or a list.</summary>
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
            var name = placeholder.Groups["name"].Value;
            for (var scope = this; scope is not null; scope = scope.Outer)
            {
                if (scope.Row[name] is not { } value)
                    continue;
                if (!int.TryParse(placeholder.Groups["number"].Value, out var number))
                    return value;
                var list = value as JsonArray ?? [];
                return number > 0 && number <= list.Count
                    ? list[number - 1]!
                    : throw new InvalidDataException(
                        $"\"{name}\" has {list.Count} entries in {NameOf(scope.Row)}, but entry {number} is needed");
            }
            throw new InvalidDataException($"\"{name}\" is missing in {NameOf(Row)}");
        }
    }
}
