using Marrowick.Entities.Generator;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;

namespace Marrowick.Entities.Tests;

/// <summary>Runs the generator on source texts, again and again if need be, as an editor does.</summary>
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

    /// <summary>Puts the text in place of the file's old one and generates anew.</summary>
    public void Write(string file, string text)
    {
        var tree = CSharpSyntaxTree.ParseText(text, path: file);
        var old = m_Source.SyntaxTrees.FirstOrDefault(tree => tree.FilePath == file);
        m_Source = old is null ? m_Source.AddSyntaxTrees(tree) : m_Source.ReplaceSyntaxTree(old, tree);
        m_Driver = m_Driver.RunGeneratorsAndUpdateCompilation(m_Source, out var result, out var mistakes);
        Mistakes =
            [.. mistakes, .. result.GetDiagnostics().Where(found => found.Severity >= DiagnosticSeverity.Warning)];
    }

    /// <summary>What generator and compiler found wrong in the last run, in written and in generated code.</summary>
    public Diagnostic[] Mistakes { get; private set; } = [];

    /// <summary>Whether the last run wrote any file anew.</summary>
    public bool HasGenerated => m_Driver.GetRunResult().Results.Single().TrackedOutputSteps
        .SelectMany(step => step.Value)
        .SelectMany(step => step.Outputs)
        .Any(output => output.Reason is not (IncrementalStepRunReason.Cached or IncrementalStepRunReason.Unchanged));
}
