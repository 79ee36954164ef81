using System.Collections.Concurrent;
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Marrowick.Server;

/// <summary>
/// The configuration, including what only the server knows. Features read tables as records of their own, whose members
/// have the names of the tables.
/// </summary>
internal sealed class Rules
{
    private readonly Dictionary<string, JsonElement> m_Tables = [];
    private readonly ConcurrentDictionary<Type, object> m_Records = [];

    public Rules(ReadOnlyMemory<byte> tables, Trial? trial = null)
    {
        if (trial is not null)
        {
            var changed = JsonNode.Parse(tables.Span)!.AsObject();
            ChangedByTrial = trial.Change(changed);
            tables = JsonFormat.Write(changed);
        }
        using var document = JsonDocument.Parse(tables);
        AddTables(document.RootElement.Clone());
    }

    /// <summary>Tables that the trial changes, for the game; null without a trial.</summary>
    public JsonObject? ChangedByTrial { get; }

    /// <exception cref="InvalidDataException">A table is missing or wrong.</exception>
    /// <exception cref="JsonException">A table does not match the record.</exception>
    public T Get<T>() where T : class => (T)m_Records.GetOrAdd(typeof(T), Read);

    private void AddTables(JsonElement tables)
    {
        foreach (var table in tables.EnumerateObject())
        {
            if (table.NameEquals("server"))
                AddTables(table.Value);
            else
                m_Tables.Add(table.Name, table.Value);
        }
    }

    private object Read(Type type)
    {
        var constructor = type.GetConstructors().Single();
        var tables = constructor.GetParameters().Select(table => Read(table.Name!, table.ParameterType));
        return constructor.Invoke(BindingFlags.DoNotWrapExceptions, null, [.. tables], null);
    }

    private object? Read(string name, Type type) =>
        m_Tables.TryGetValue(JsonNamingPolicy.CamelCase.ConvertName(name), out var table)
            ? table.Deserialize(type, JsonFormat.Options)
            : throw new InvalidDataException($"The configuration has no table {name}.");
}
