/*
 * Builds the entity class, in which every accessor is a thin wrapper that passes a component's
 * lookup index to the methods of the Entity base class. Write picks the accessors by shape:
 * WriteFlag for flags, WriteData for the rest, and WriteRegistration on top of that for listeners.
 * The shared SetFlag method and the closing brace come last.
 */
namespace Marrowick.Entities.Generator;

/// <summary>Generates the entity class with accessors for each component.</summary>
internal static class EntitySource
{
    public static string Write(ContextModel context)
    {
        var source = new Source(context);
        source.Add($"\n{context.Accessibility} sealed partial class {context.Entity} : Entity\n{{");
        foreach (var component in context.Components)
        {
            // A broken component has no constant in the lookup, so accessors for it would refer to
            // a missing index.
            if (!component.HasAccessors) continue;
            string index = $"{context.Lookup}.{component.Name}";
            if (component.Shape == ComponentShape.Flag) WriteFlag(source, component, index);
            else WriteData(source, component, index);
            if (component.Shape == ComponentShape.Listener) WriteRegistration(source, component);
        }

        // This text also closes the class, so nothing may be added after it. The comparison
        // ensures that a flag is added only when absent and removed only when present.
        source.Add("""
                private void SetFlag(int index, IComponent flag, bool value)
                {
                    if (value == HasComponent(index)) return;
                    if (value) AddComponent(index, flag);
                    else RemoveComponent(index);
                }
            }
            """);
        return source.ToString();
    }

    /// <summary>
    /// A flag holds no data, so one static instance serves all entities and setting the flag
    /// allocates nothing.
    /// </summary>
    private static void WriteFlag(Source source, ComponentModel flag, string index) => source.Add($$"""
            private static readonly {{flag.Type}} {{flag.SharedInstance}} = new();
            public bool {{flag.Reader}}
            {
                get => HasComponent({{index}});
                set => SetFlag({{index}}, {{flag.SharedInstance}}, value);
            }

        """);

    private static void WriteData(Source source, ComponentModel data, string index)
    {
        string parameters = Source.Parameters(data);
        string component = $"new {data.Type}{Values(data)}";
        source.Add($$"""
                public {{data.Type}} {{data.Reader}} => ({{data.Type}})GetComponent({{index}});
                public bool {{data.Test}} => HasComponent({{index}});
                public void Add{{data.Name}}({{parameters}}) =>
                    AddComponent({{index}}, {{component}});
                public void Replace{{data.Name}}({{parameters}}) =>
                    ReplaceComponent({{index}}, {{component}});
                public void Remove{{data.Name}}() => RemoveComponent({{index}});

            """);
    }

    /// <summary>
    /// Returns what follows "new Type". Without fields that is "()", with one field "amount" it is
    /// " { amount = newAmount }", and from four fields on each assignment gets its own line.
    /// </summary>
    private static string Values(ComponentModel data)
    {
        var values = data.Fields.Select(field => $"{field.Name} = {field.Parameter}").ToArray();
        return values.Length switch
        {
            0 => "()",
            <= 3 => $" {{ {string.Join(", ", values)} }}",
            _ => $"\n        {{\n            {string.Join(",\n            ", values)},\n        }}",
        };
    }

    /// <summary>
    /// Adds overloads that take a single listener and build on the accessors from WriteData, which
    /// take the whole list. The list is changed in place and then passed to Replace, so the entity
    /// also registers a replacement. With removeComponentWhenEmpty set to false, the component
    /// stays with an empty list.
    /// </summary>
    private static void WriteRegistration(Source source, ComponentModel listener) => source.Add($$"""
            public void Add{{listener.Name}}(I{{listener.Name}} value)
            {
                var listeners = {{listener.Test}} ? {{listener.Reader}}.value : [];
                listeners.Add(value);
                Replace{{listener.Name}}(listeners);
            }

            public void Remove{{listener.Name}}(I{{listener.Name}} value, bool removeComponentWhenEmpty = true)
            {
                var listeners = {{listener.Reader}}.value;
                listeners.Remove(value);
                if (removeComponentWhenEmpty && listeners.Count == 0) Remove{{listener.Name}}();
                else Replace{{listener.Name}}(listeners);
            }

        """);
}
