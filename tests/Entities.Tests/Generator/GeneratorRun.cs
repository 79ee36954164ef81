using Marrowick.Entities.Generator;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;

namespace Marrowick.Entities.Tests;

/// <summary>Runs the generator on source texts, repeatedly if needed, as an editor does.</summary>
internal sealed class GeneratorRun
{
    private static readonly MetadataReference[] s_References =
    [
        .. ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!)
            .Split(Path.PathSeparator)
            .Select(path => MetadataReference.CreateFromFile(path)),
    ];

    private GeneratorDriver m_Driver = CSharpGeneratorDriver.Create(
        [new ContextGenerator().AsSourceGenerator()],
        driverOptions: new GeneratorDriverOptions(default, trackIncrementalGeneratorSteps: true));

    private Compilation m_Source = CSharpCompilation.Create(
        "Snippet",
        references: s_References,
        options: new(OutputKind.DynamicallyLinkedLibrary, nullableContextOptions: NullableContextOptions.Enable));

    /// <summary>Replaces the file's text and runs the generator.</summary>
    public void Write(string file, string text)
    {
        var tree = CSharpSyntaxTree.ParseText(text, path: file);
        var old = m_Source.SyntaxTrees.FirstOrDefault(tree => tree.FilePath == file);
        m_Source = old is null ? m_Source.AddSyntaxTrees(tree) : m_Source.ReplaceSyntaxTree(old, tree);
        m_Driver = m_Driver.RunGeneratorsAndUpdateCompilation(m_Source, out var result, out var mistakes);
        Mistakes =
            [.. mistakes, .. result.GetDiagnostics().Where(found => found.Severity >= DiagnosticSeverity.Warning)];
    }

    /// <summary>Diagnostics of generator and compiler from the last run, for written and generated code.</summary>
    public Diagnostic[] Mistakes { get; private set; } = [];

    /// <summary>Whether the last run has regenerated any file.</summary>
    public bool HasGenerated => m_Driver.GetRunResult().Results.Single().TrackedOutputSteps
        .SelectMany(step => step.Value)
        .SelectMany(step => step.Outputs)
        .Any(output => output.Reason is not (IncrementalStepRunReason.Cached or IncrementalStepRunReason.Unchanged));
}
