/*
 * Builds a static class with an index constant per component and two arrays, of names and of
 * types, that are read by the same index.
 */
namespace Marrowick.Entities.Generator;

/// <summary>Generates the component table: indices, names and classes.</summary>
internal static class LookupSource
{
    public static string Write(ContextModel context)
    {
        var source = new Source(context);
        source.Add($"\n{context.Accessibility} static class {context.Lookup}\n{{");
        // A broken component gets no constant but still uses up its number: if the second of three
        // is broken, the constants are 0 and 2, and both arrays keep three items.
        for (int i = 0; i < context.Components.Count; i++)
            if (context.Components[i].Shape != ComponentShape.Broken)
                source.Add($"    public const int {context.Components[i].Name} = {i};");

        source.Add("\n    public static readonly string[] componentNames =\n    [");
        foreach (var component in context.Components) source.Add($"        \"{component.Name}\",");
        source.Add("    ];\n\n    public static readonly Type[] componentTypes =\n    [");
        foreach (var component in context.Components) source.Add($"        typeof({component.Type}),");
        source.Add("    ];\n}");
        return source.ToString();
    }
}
