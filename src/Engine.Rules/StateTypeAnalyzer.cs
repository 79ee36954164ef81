/*
 * Warns on calls matched by name, so the rule looks up no symbol of the engine. Initialize
 * registers Examine for invocations; Examine picks out the calls and hands their type argument to
 * IsOfSystem, which decides by the outermost namespace.
 */
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Marrowick.Engine.Rules;

/// <summary>
/// Reports <c>GameState.Of</c> with a type of the framework: state is found by its type, so all classes that ask for a
/// <c>HashSet&lt;string&gt;</c> would share one.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class StateTypeAnalyzer : DiagnosticAnalyzer
{
    public static readonly DiagnosticDescriptor SharedState = new(
        "MW0002",
        "State that other classes may share by accident",
        "Every class that asks for '{0}' gets the same one: declare a private class for this state",
        "Engine",
        DiagnosticSeverity.Warning,
        isEnabledByDefault: true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics { get; } = [SharedState];

    public override void Initialize(AnalysisContext context)
    {
        // Examine may then run on several threads at once, which works because it keeps no state
        // between calls.
        context.EnableConcurrentExecution();
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.RegisterOperationAction(Examine, OperationKind.Invocation);
    }

    private static void Examine(OperationAnalysisContext context)
    {
        // A class called GameState matches in whatever namespace it is, if its Of has exactly one
        // type argument.
        if (((IInvocationOperation)context.Operation).TargetMethod
                is { Name: "Of", ContainingType.Name: "GameState", TypeArguments: { Length: 1 } arguments }
            && IsOfSystem(arguments[0]))
        {
            context.ReportDiagnostic(Diagnostic.Create(
                SharedState,
                context.Operation.Syntax.GetLocation(),
                arguments[0].ToDisplayString(SymbolDisplayFormat.MinimallyQualifiedFormat)));
        }
    }

    private static bool IsOfSystem(ITypeSymbol type)
    {
        // Climbs until the parent is the global namespace: System.Collections.Generic leads to
        // System, MyGame.System to MyGame. A type in the global namespace skips the loop and gives
        // false.
        var outermost = type.ContainingNamespace;
        while (outermost is { ContainingNamespace.IsGlobalNamespace: false })
            outermost = outermost.ContainingNamespace;
        return outermost is { Name: "System" };
    }
}
