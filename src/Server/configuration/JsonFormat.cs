using System.Collections;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Marrowick.Server;

/// <summary>JSON settings of requests, answers, tables and the save.</summary>
internal static class JsonFormat
{
    /// <summary>Strict, for requests, answers and tables: missing members are errors.</summary>
    public static readonly JsonSerializerOptions Options = new(JsonSerializerDefaults.Web)
    {
        PropertyNameCaseInsensitive = false,
        NumberHandling = JsonNumberHandling.Strict,
        RespectNullableAnnotations = true,
        RespectRequiredConstructorParameters = true,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    /// <summary>
    /// Lenient, for saved state, which may be older than its class: missing members keep their defaults, and missing
    /// lists and texts are empty, not null.
    /// </summary>
    public static readonly JsonSerializerOptions Saved = new(Options)
    {
        RespectNullableAnnotations = false,
        RespectRequiredConstructorParameters = false,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { FillMissingMembers } },
    };

    public static byte[] Write<T>(T value) => JsonSerializer.SerializeToUtf8Bytes(value, Options);

    /// <summary>Converts a record; null becomes an empty object.</summary>
    public static JsonObject ToObject(object? value) =>
        JsonSerializer.SerializeToNode(value, Options)?.AsObject() ?? [];

    private static void FillMissingMembers(JsonTypeInfo type)
    {
        if (type.Kind != JsonTypeInfoKind.Object)
            return;
        var members = type.Properties
            .Where(member => !member.IsGetNullable && member is { Get: not null, Set: not null })
            .Select(member => (member, Empty: EmptyOf(member.PropertyType)))
            .Where(entry => entry.Empty is not null)
            .ToArray();
        if (members.Length == 0)
            return;
        type.OnDeserialized = record =>
        {
            foreach (var (member, empty) in members)
            {
                if (member.Get!(record) is null)
                    member.Set!(record, empty!());
            }
        };
    }

    private static Func<object>? EmptyOf(Type type)
    {
        if (type == typeof(string))
            return () => "";
        if (type.IsArray)
            return () => Array.CreateInstance(type.GetElementType()!, 0);
        return typeof(IEnumerable).IsAssignableFrom(type) && type.GetConstructor([]) is not null
            ? () => Activator.CreateInstance(type)!
            : null;
    }
}
