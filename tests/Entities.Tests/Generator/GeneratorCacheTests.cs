/*
 * Checks that the generator's incremental steps do work again only when a declaration changes in a
 * way that matters to the output. One GeneratorRun receives successive edits, and HasGenerated
 * tells about the latest Write alone, so it is read right after the edit in question.
 */
namespace Marrowick.Entities.Tests;

public class GeneratorCacheTests
{
    [Fact]
    public void Only_declarations_cause_generation()
    {
        var run = new GeneratorRun();
        run.Write("Context.cs", """
            namespace Diner;
            [Marrowick.Entities.ComponentTable(typeof(HeatComponent))] public partial class KitchenContext;
            """);
        run.Write(
            "Heat.cs",
            "namespace Diner; public class HeatComponent : Marrowick.Entities.IComponent { public int degrees; }");
        Assert.Empty(run.Mistakes);

        run.Write("Cook.cs", "namespace Diner; class Cook { int Read(KitchenEntity oven) => oven.heat.degrees; }");
        Assert.False(run.HasGenerated);
        run.Write("Heat.cs", """
            namespace Diner;
            /// <summary>How hot it is.</summary>
            public class HeatComponent : Marrowick.Entities.IComponent { public int degrees = 20; }
            """);
        // A doc comment and an initial value change the text of the component, but not the name or
        // type of its field. The later change from int to float does alter the type that accessors
        // expose.
        Assert.False(run.HasGenerated);

        run.Write(
            "Heat.cs",
            "namespace Diner; public class HeatComponent : Marrowick.Entities.IComponent { public float degrees; }");
        Assert.True(run.HasGenerated);
    }
}
