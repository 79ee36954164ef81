/*
 * Compiles a piece of source in memory, runs one analyser or suppressor over it and returns the
 * warnings and errors that remain. Diagnose adds the Engine declarations as a second syntax tree,
 * so a snippet can use EngineObject or Live without the real engine.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Marrowick.Engine.Rules.Tests;

internal static class Snippet
{
    /// <summary>Declarations of the engine that the snippets need.</summary>
    private const string Engine = """
        namespace Marrowick.Engine
        {
            public sealed class AuthoredAttribute : System.Attribute;
            public abstract class EngineObject
            {
                public static bool operator ==(EngineObject? a, EngineObject? b) => ReferenceEquals(a, b);
                public static bool operator !=(EngineObject? a, EngineObject? b) => !(a == b);
            }
            public static class Live { public static bool Exists(object? x) => x != null; }
        }
        namespace Marrowick.Entities { public interface IComponent; }
        """;

    /// <summary>
    /// The core library is the single reference, so snippets can use just the types it holds.
    /// </summary>
    private static readonly MetadataReference[] s_Framework =
        [MetadataReference.CreateFromFile(typeof(object).Assembly.Location)];

    /// <summary>Diagnostics of the compiler and the given analyser, without suppressed ones.</summary>
    public static async Task<Diagnostic[]> Diagnose(string code, DiagnosticAnalyzer rule)
    {
        var tree = CSharpSyntaxTree.ParseText(code);
        var compilation = CSharpCompilation.Create(
            "Snippet",
            [CSharpSyntaxTree.ParseText(Engine), tree],
            s_Framework,
            new CSharpCompilationOptions(
                OutputKind.DynamicallyLinkedLibrary,
                nullableContextOptions: NullableContextOptions.Enable));
        var diagnostics = await compilation.WithAnalyzers([rule]).GetAllDiagnosticsAsync();
        // Engine itself draws warnings, as EngineObject defines == without overriding Equals, so
        // results from its tree are dropped. Compile errors in the snippet stay and show up in the
        // calling test.
        return [.. diagnostics.Where(d =>
            d.Location.SourceTree == tree && d.Severity >= DiagnosticSeverity.Warning && !d.IsSuppressed)];
    }
}
