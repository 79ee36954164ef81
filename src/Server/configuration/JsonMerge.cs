using System.Text.Json.Nodes;

namespace Marrowick.Server;

/// <summary>Merges JSON objects of several features.</summary>
internal static class JsonMerge
{
    /// <summary>Adds the members to the target. Lists are joined, and rows with the same id merged.</summary>
    /// <exception cref="InvalidOperationException">Two features give a member different values.</exception>
    public static void Add(JsonObject target, JsonObject members)
    {
        foreach (var (name, value) in members)
        {
            if (target[name] is not { } known)
                target[name] = value?.DeepClone();
            else if (known is JsonObject inner && value is JsonObject more)
                Add(inner, more);
            else if (known is JsonArray rows && value is JsonArray others)
                Add(rows, others);
            else if (!JsonNode.DeepEquals(known, value))
                throw new InvalidOperationException($"Two features answer {name}.");
        }
    }

    private static void Add(JsonArray rows, JsonArray others)
    {
        foreach (var other in others)
        {
            if (other is JsonObject row && row["id"] is { } id && rows.FirstOrDefault(HasId) is JsonObject known)
                Add(known, row);
            else
                rows.Add(other?.DeepClone());

            bool HasId(JsonNode? candidate) => candidate is JsonObject && JsonNode.DeepEquals(candidate["id"], id);
        }
    }
}
