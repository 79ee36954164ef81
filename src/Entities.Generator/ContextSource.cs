/*
 * Builds the text of a partial context class by appending to one Source, so the order of the calls
 * is the order of the output. Write adds a constructor if needed, then handles each unique
 * component: WriteEntity emits a property for the entity that has it, and WriteFlag or WriteData
 * emits accessors that all go through that property. The result refers to the generated entity,
 * matcher and lookup classes of the same context by name.
 */
namespace Marrowick.Entities.Generator;

/// <summary>Generates the other part of the context class, with accessors for unique components.</summary>
internal static class ContextSource
{
    public static string Write(ContextModel context)
    {
        var source = new Source(context);
        source.Add($"\npartial class {context.Context} : Context<{context.Entity}>\n{{");
        if (!context.HasConstructor) WriteConstructor(source, context);
        foreach (var component in context.Components)
        {
            // Broken and abstract components must be skipped even when unique, because the matcher
            // and the entity have no members for them and the generated code would not compile.
            if (!component.IsUnique || !component.HasAccessors) continue;
            WriteEntity(source, context, component);
            if (component.Shape == ComponentShape.Flag) WriteFlag(source, component);
            else WriteData(source, context, component);
        }

        source.Add("}");
        return source.ToString();
    }

    /// <summary>
    /// The base class receives the two lookup arrays, in which the position of a component is its
    /// index.
    /// </summary>
    private static void WriteConstructor(Source source, ContextModel context) => source.Add($$"""
            public {{context.Context}}()
                : base(new(
                    "{{context.Name}}", {{context.Lookup}}.componentNames, {{context.Lookup}}.componentTypes))
            {
            }
        """);

    private static string EntityOf(ComponentModel component) => $"{Names.Lower(component.Name)}Entity";

    /// <summary>
    /// Only the group is stored, on first use. The entity is asked for at each read, so the
    /// property follows when it is destroyed or another one takes its place.
    /// </summary>
    private static void WriteEntity(Source source, ContextModel context, ComponentModel component) => source.Add($$"""

            private Group<{{context.Entity}}>? m_{{component.Name}}Group;

            public {{context.Entity}}? {{EntityOf(component)}} =>
                (m_{{component.Name}}Group ??= GetGroup({{context.Matcher}}.{{component.Name}})).GetSingleEntity();
        """);

    /// <summary>
    /// The early return in the setter matters: without it, setting true twice would create a second
    /// entity with the flag, and setting false without an entity would dereference null.
    /// </summary>
    private static void WriteFlag(Source source, ComponentModel flag) => source.Add($$"""

            /// <summary>Setting it to true creates an entity for the flag, false destroys that entity.</summary>
            public bool {{flag.Reader}}
            {
                get => {{EntityOf(flag)}} is not null;
                set
                {
                    if (value == {{flag.Reader}}) return;
                    if (value) CreateEntity().{{flag.Reader}} = true;
                    else {{EntityOf(flag)}}!.Destroy();
                }
            }
        """);

    /// <summary>
    /// Set and Replace take the same parameters and pass them on by name: a field "amount" becomes
    /// the parameter "newAmount" and is handed to Add or Replace of the entity. Replace calls Set
    /// only when no entity has the component, so the exception for a second one is not thrown on
    /// that path.
    /// </summary>
    private static void WriteData(Source source, ContextModel context, ComponentModel data)
    {
        string parameters = Source.Parameters(data);
        string values = Source.List("            ", data.Fields.Select(field => field.Parameter));
        source.Add($$"""

                public {{data.Type}} {{data.Reader}} =>
                    ({{EntityOf(data)}} ?? throw NobodyHas({{context.Lookup}}.{{data.Name}})).{{data.Reader}};

                public bool {{data.Test}} => {{EntityOf(data)}} is not null;

                public {{context.Entity}} Set{{data.Name}}({{parameters}})
                {
                    if ({{data.Test}}) throw new UniqueComponentException(this, "{{data.Name}}", typeof({{data.Type}}));
                    var entity = CreateEntity();
                    entity.Add{{data.Name}}({{values}});
                    return entity;
                }

                public void Replace{{data.Name}}({{parameters}})
                {
                    if ({{EntityOf(data)}} is { } entity) entity.Replace{{data.Name}}({{values}});
                    else Set{{data.Name}}({{values}});
                }

                /// <summary>Destroys the whole entity.</summary>
                public void Remove{{data.Name}}() =>
                    ({{EntityOf(data)}} ?? throw NobodyHas({{context.Lookup}}.{{data.Name}})).Destroy();
            """);
    }
}
