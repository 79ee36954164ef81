using System.Text.Json.Nodes;

namespace Marrowick.Server;

/// <summary>Joins what several features say under the same names.</summary>
internal static class JsonMerge
{
    /// <summary>Lists are joined, and rows with the same id become one row with the members of both.</summary>
    /// <exception cref="InvalidOperationException">Two features give one member different values.</exception>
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
