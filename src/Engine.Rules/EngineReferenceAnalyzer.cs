using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Marrowick.Engine.Rules;

/// <summary>
/// Reports the null tests of the language on references to engine objects. They look at the bare reference and take a
/// destroyed object for a living one; only <c>Live.Exists</c> and the operators <c>==</c> and <c>!=</c> know better.
/// </summary>
/// <remarks>
/// A <c>switch</c> over the kinds of an object is free: it asks what the object is, not whether it is there.
/// </remarks>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class EngineReferenceAnalyzer : DiagnosticAnalyzer
{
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
        context.EnableConcurrentExecution();
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.RegisterCompilationStartAction(start =>
        {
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
        // An interface or a plain object may hold an engine object too; the kind asked for gives it away.
        var known = tested?.Is(engineObject) == true ? tested : kind;
        if (tested is null || known?.Is(engineObject) != true)
            return;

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
        while (operation is IPatternOperation or IPropertySubpatternOperation)
            operation = operation.Parent!;
        return operation is ISwitchExpressionArmOperation or ICaseClauseOperation;
    }
}
