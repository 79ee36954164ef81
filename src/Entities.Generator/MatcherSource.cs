/*
 * Builds a static class with a matcher property for each component that has accessors, and AllOf
 * and AnyOf to combine matchers. Each property creates its matcher through Single on first use and
 * keeps it in its backing field, so later reads return the same instance.
 */
namespace Marrowick.Entities.Generator;

/// <summary>Generates one cached matcher per component.</summary>
internal static class MatcherSource
{
    public static string Write(ContextModel context)
    {
        string matcher = $"Matcher<{context.Entity}>";
        var source = new Source(context);
        source.Add($"\n{context.Accessibility} static class {context.Matcher}\n{{");
        foreach (var component in context.Components)
            if (component.HasAccessors)
                source.Add($"    public static {matcher} {component.Name} => "
                    + $"field ??= Single({context.Lookup}.{component.Name});");

        // Single hands over the component names of the lookup along with the index.
        source.Add($$"""

                public static {{matcher}} AllOf(params IMatcher<{{context.Entity}}>[] matchers) =>
                    {{matcher}}.AllOf(matchers);

                public static {{matcher}} AnyOf(params IMatcher<{{context.Entity}}>[] matchers) =>
                    {{matcher}}.AnyOf(matchers);

                private static {{matcher}} Single(int index) =>
                    {{matcher}}.AllOf(index).Named({{context.Lookup}}.componentNames);
            }
            """);
        return source.ToString();
    }
}
