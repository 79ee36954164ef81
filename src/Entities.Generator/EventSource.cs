/*
 * Builds the source for one change event. Write always emits the listener interface and the
 * component that stores the listeners, and WriteSystem adds the event system unless there is a
 * hand-written one or the component has no accessors to read. The generated system copies the
 * fields of a component into one value with Read, and Tell unpacks that value into separate
 * arguments for the listener.
 */
namespace Marrowick.Entities.Generator;

/// <summary>Generates the listener interface, listener component and event system of a change event.</summary>
internal static class EventSource
{
    public static string Write(ContextModel context, ComponentModel component, ChangeEvent changeEvent)
    {
        string name = component.Name;
        var values = component.Fields.Select(field => field.Declaration).ToArray();
        // A field called "entity" would clash with the first parameter of the listener method, so
        // that parameter is renamed.
        string entity = component.Fields.Any(field => field.Name == "entity") ? "changedEntity" : "entity";
        bool hasSystem = !changeEvent.OwnSystem && component.HasAccessors;
        var source = new Source(context);
        // The alias names the tuple that carries several fields. It must come before the types, as
        // C# requires of using directives.
        if (hasSystem && values.Length > 1) source.Add($"\nusing {name}Values = ({Source.List("    ", values)});");

        source.Add($$"""

            {{context.Accessibility}} interface I{{name}}Listener
            {
                void On{{name}}({{Source.List("        ", [$"{context.Entity} {entity}", .. values])}});
            }

            {{context.Accessibility}} sealed partial class {{name}}ListenerComponent : IComponent
            {
                /// <summary>In order of registration.</summary>
                public List<I{{name}}Listener> value = null!;
            }
            """);
        if (hasSystem) WriteSystem(source, context, component, changeEvent);
        return source.ToString();
    }

    private static void WriteSystem(
        Source source, ContextModel context, ComponentModel component, ChangeEvent changeEvent)
    {
        string name = component.Name;
        string listener = $"I{name}Listener";
        var fields = component.Fields;
        // C# has no syntax for a tuple of one, so a single field is carried as its own type.
        // Fields "amount" and "limit" are read into a tuple and passed on as ", value.amount,
        // value.limit", while a component without fields passes only the entity.
        var (type, value, arguments) = fields.Count switch
        {
            0 => ("ValueTuple", "default", ""),
            1 => (fields[0].Type, $"entity.{component.Reader}.{fields[0].Name}", ", value"),
            _ => (
                $"{name}Values",
                $"({Source.List("        ", fields.Select(field => $"entity.{component.Reader}.{field.Name}"))})",
                string.Concat(fields.Select(field => $", value.{field.Name}"))),
        };
        source.Add($$"""

            {{context.Accessibility}} sealed class {{name}}EventSystem({{context.Context}} context)
                : ChangeEventSystem<{{context.Entity}}, {{listener}}, {{type}}>(
                    context, {{context.Matcher}}.{{name}}, {{context.Matcher}}.{{name}}Listener, {{changeEvent.Target}})
            {
                protected override List<{{listener}}> GetListeners({{context.Entity}} entity) =>
                    entity.{{Names.Lower(name)}}Listener.value;

                protected override {{type}} Read({{context.Entity}} entity) => {{value}};

                protected override void Tell({{listener}} listener, {{context.Entity}} entity, {{type}} value) =>
                    listener.On{{name}}(entity{{arguments}});
            }
            """);
    }
}
