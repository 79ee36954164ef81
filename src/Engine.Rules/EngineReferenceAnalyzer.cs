/*
 * Finds null and type tests in C# code whose operand is an engine object and reports them as
 * MW0001. Initialize looks up the engine's base type once for each compilation and registers
 * Examine for the kinds of operation that can hide such a test. Examine reduces each of them to
 * the same four values and decides on those. IsCaseOfSwitch then spares tests that choose between
 * types in a switch.
 */
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Marrowick.Engine.Rules;

/// <summary>
/// Reports the language's own null checks on references to engine objects. They treat a destroyed object as existing;
/// only <c>Live.Exists</c> and the operators <c>==</c> and <c>!=</c> consider that.
/// </summary>
/// <remarks>A <c>switch</c> by type is allowed, because it does not check for existence.</remarks>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class EngineReferenceAnalyzer : DiagnosticAnalyzer
{
    /// <summary>
    /// The message takes, in this order, the form of the test, the name of the type and what to ask
    /// instead.
    /// </summary>
    public static readonly DiagnosticDescriptor NullTest = new(
        "MW0001",
        "Null test that does not see destruction",
        "'{0}' takes a destroyed {1} for a living one: ask {2}",
        "Engine",
        DiagnosticSeverity.Warning,
        isEnabledByDefault: true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics { get; } = [NullTest];

    public override void Initialize(AnalysisContext context)
    {
        // Callbacks may run at the same time, which Examine allows by keeping no state between
        // calls.
        context.EnableConcurrentExecution();
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.RegisterCompilationStartAction(start =>
        {
            // Without the engine's base type in the compilation nothing is registered, so such
            // projects cost no further work.
            if (start.Compilation.GetTypeByMetadataName("Marrowick.Engine.EngineObject") is { } engineObject)
                start.RegisterOperationAction(
                    operation => Examine(operation, engineObject),
                    OperationKind.ConditionalAccess,
                    OperationKind.Coalesce,
                    OperationKind.CoalesceAssignment,
                    OperationKind.IsType,
                    OperationKind.ConstantPattern,
                    OperationKind.DeclarationPattern,
                    OperationKind.TypePattern,
                    OperationKind.RecursivePattern);
        });
    }

    private static void Examine(OperationAnalysisContext context, INamedTypeSymbol engineObject)
    {
        // The values are the form for the message, the operation to mark, the type under test and
        // the type asked for, which is null if only existence is tested. A var pattern matches
        // null too, so it ends in the default, whose null type leads to the return below.
        var (form, reference, tested, kind) = context.Operation switch
        {
            IConditionalAccessOperation o => ("?.", o.Operation, o.Operation.Type, null),
            ICoalesceOperation o => ("??", o.Value, o.Value.Type, null),
            ICoalesceAssignmentOperation o => ("??=", o.Target, o.Target.Type, null),
            IIsTypeOperation o => ("is", o, o.ValueOperand.Type, o.TypeOperand),
            IConstantPatternOperation o => ("is null", o, o.InputType, null),
            IRecursivePatternOperation o => ("{ }", o, o.InputType, o.MatchedType),
            IDeclarationPatternOperation { MatchesNull: false } o => ("is", o, o.InputType, o.MatchedType),
            ITypePatternOperation o => ("is", o, o.InputType, o.MatchedType),
            _ => default((string, IOperation, ITypeSymbol?, ITypeSymbol?)),
        };
        // A variable of an interface type or object can refer to an engine object, too, which the tested type shows.
        var known = tested?.Is(engineObject) == true ? tested : kind;
        if (tested is null || known?.Is(engineObject) != true)
            return;

        // A test narrows if the conversion is not implicit. With Child derived from Parent, "x is
        // Child" narrows for a Parent x. For a Child x it is a mere null test, which is reported
        // even in a switch.
        var narrows = kind is not null && !context.Compilation.ClassifyCommonConversion(tested, kind).IsImplicit;
        if (narrows && IsCaseOfSwitch(context.Operation))
            return;

        context.ReportDiagnostic(Diagnostic.Create(
            NullTest,
            reference.Syntax.GetLocation(),
            form,
            known.Name,
            narrows ? $"Live.Exists(x as {kind!.Name})" : "Live.Exists(x) or == null"));
    }

    private static bool IsCaseOfSwitch(IOperation operation)
    {
        // Climbs out of nested patterns. In "case { Owner: Child c }" the way leads from the
        // declaration over the property and the outer pattern to the case clause, which gives
        // true. For "x is Child c" it ends at the is-expression, which gives false.
        while (operation is IPatternOperation or IPropertySubpatternOperation)
            operation = operation.Parent!;
        return operation is ISwitchExpressionArmOperation or ICaseClauseOperation;
    }
}
