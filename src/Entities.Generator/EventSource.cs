namespace Marrowick.Entities.Generator;

/// <summary>What belongs to a component with a change event: listener interface, listener component, event system.</summary>
internal static class EventSource
{
    public static string Write(ContextModel context, ComponentModel component, ChangeEvent changeEvent)
    {
        string name = component.Name;
        string arguments = Source.List(
            "        ", [$"{context.Entity} entity", .. component.Fields.Select(field => $"{field.Type} {field.Name}")]);
        var source = new Source(context);
        source.Add($$"""

            {{context.Accessibility}} interface I{{name}}Listener
            {
                void On{{name}}({{arguments}});
            }

            {{context.Accessibility}} sealed partial class {{name}}ListenerComponent : IComponent
            {
                /// <summary>In order of registration.</summary>
                public List<I{{name}}Listener> value = null!;
            }
            """);
        if (!changeEvent.OwnSystem) WriteSystem(source, context, component, changeEvent);
        return source.ToString();
    }

    private static void WriteSystem(
        Source source, ContextModel context, ComponentModel component, ChangeEvent changeEvent)
    {
        string name = component.Name;
        string listener = $"I{name}Listener";
        string read = $"entity.{component.Reader}";
        var (type, value, arguments) = component.Fields.Count switch
        {
            0 => ("ValueTuple", "default", ""),
            1 => (component.Fields[0].Type, $"{read}.{component.Fields[0].Name}", ", value"),
            _ => (
                $"({string.Join(", ", component.Fields.Select(field => $"{field.Type} {field.Name}"))})",
                $"({string.Join(", ", component.Fields.Select(field => $"{read}.{field.Name}"))})",
                string.Concat(component.Fields.Select(field => $", value.{field.Name}"))),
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
