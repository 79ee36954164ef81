/*
 * Finds the classes that carry the component table attribute and turns each into generated code
 * and diagnostics. TableReader reads a class into a table, and the table's model feeds two
 * outputs: WriteContext writes four sources per model, while WriteEvents takes all models at once
 * to write the sources for change events. Report works on the tables themselves, so that problems
 * are still reported for a table without a model.
 */
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Marrowick.Entities.Generator;

/// <summary>Generates entities with accessors, matchers, listeners and event systems from component tables.</summary>
[Generator]
public sealed class ContextGenerator : IIncrementalGenerator
{
    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        var tables = context.SyntaxProvider.ForAttributeWithMetadataName(
            "Marrowick.Entities.ComponentTableAttribute",
            static (node, _) => node is ClassDeclarationSyntax,
            static (source, cancellation) => TableReader.Read(source, cancellation));
        var models = tables.Select(static (table, _) => table.Model).Where(static model => model is not null);

        // Runs per model, so a table whose model still equals the earlier one by value keeps its
        // output when another table changes.
        context.RegisterSourceOutput(models, static (output, model) => WriteContext(output, model!));
        context.RegisterSourceOutput(models.Collect(), static (output, all) => WriteEvents(output, all!));
        context.RegisterSourceOutput(tables.Collect(), static (output, all) => Report(output, all));
    }

    private static void WriteContext(SourceProductionContext output, ContextModel context)
    {
        output.AddSource(FileName(context, context.Context), ContextSource.Write(context));
        output.AddSource(FileName(context, context.Entity), EntitySource.Write(context));
        output.AddSource(FileName(context, context.Matcher), MatcherSource.Write(context));
        output.AddSource(FileName(context, context.Lookup), LookupSource.Write(context));
    }

    private static void WriteEvents(SourceProductionContext output, ImmutableArray<ContextModel> contexts)
    {
        // False sorts before true, so when two tables of one namespace list a component, the entry
        // that needs a generated system is written rather than one with a hand-written system.
        // Ties keep table order.
        var events =
            from context in contexts
            from component in context.Components
            where component.Event is not null
            orderby component.Event!.OwnSystem
            select (context, component);
        // A component that is listed in several tables by mistake gets its listeners only once.
        var written = new HashSet<string>();
        foreach (var (context, component) in events)
        {
            string fileName = FileName(context, $"{component.Name}Event");
            if (written.Add(fileName))
                output.AddSource(fileName, EventSource.Write(context, component, component.Event!));
        }
    }

    private static void Report(SourceProductionContext output, ImmutableArray<Table> tables)
    {
        foreach (var table in tables)
            foreach (var problem in table.Problems) output.ReportDiagnostic(problem.ToDiagnostic());

        foreach (var places in tables.SelectMany(table => table.Events).GroupBy(entry => entry.Component))
        {
            // Prefers an entry with a listener as the owner. If only the second of two tables has
            // one, the first entry is reported as sharing the event with the second's context, and
            // no listener is reported missing.
            var owner = places.FirstOrDefault(entry => entry.HasListener) ?? places.First();
            if (!owner.HasListener)
                Report(owner, Rules.MissingListener, $"{owner.Component.Without("Component")}ListenerComponent");
            foreach (var other in places)
                if (other != owner) Report(other, Rules.SharedEvent, owner.Context);
        }

        void Report(EventEntry entry, DiagnosticDescriptor rule, string name) =>
            output.ReportDiagnostic(new Problem(rule, entry.Place, new([entry.Component, name])).ToDiagnostic());
    }

    /// <summary>
    /// AddSource rejects a repeated name, so the namespace keeps equally named contexts apart.
    /// </summary>
    private static string FileName(ContextModel context, string name) => $"{context.Namespace}.{name}.g.cs";
}
