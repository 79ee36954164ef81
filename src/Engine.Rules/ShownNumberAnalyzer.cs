/*
 * Finds numbers that become text without the player's number format and reports them as MW0003.
 * Two callbacks pick the places where text reaches the player: assignments to the Text of a label,
 * and arguments of calls that localize or receive a label. Both pass the value to Report, which
 * marks what FindPlainNumbers discovers in its operation tree. The types of the game are
 * recognised by their simple names, so renaming one of them there requires a change here.
 */
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Marrowick.Engine.Rules;

/// <summary>
/// Reports numbers that reach a label or a localized text in the way of .NET, as in <c>label.Text = $"{coins}"</c>:
/// players read 17,465, 17.465 or 17 465.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class ShownNumberAnalyzer : DiagnosticAnalyzer
{
    public static readonly DiagnosticDescriptor PlainNumber = new(
        "MW0003",
        "Number that ignores the player's language",
        "Players read this number: format it with 'StringUtils.FormatNumber', 'FormatNumbers' or 'FormatPercent'",
        "Engine",
        DiagnosticSeverity.Warning,
        isEnabledByDefault: true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics { get; } = [PlainNumber];

    public override void Initialize(AnalysisContext context)
    {
        context.EnableConcurrentExecution();
        // Generated code is left out, as nobody could correct the number there.
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.RegisterOperationAction(ExamineAssignment, OperationKind.SimpleAssignment);
        context.RegisterOperationAction(ExamineCall, OperationKind.Invocation);
    }

    private static void ExamineAssignment(OperationAnalysisContext context)
    {
        var assignment = (ISimpleAssignmentOperation)context.Operation;
        if (assignment.Target is IPropertyReferenceOperation { Property: { Name: "Text", ContainingType.Name: "Label" or "WorldLabel" } })
            Report(context, assignment.Value);
    }

    /// <summary>Examines the values for placeholders, and what a helper writes on a label.</summary>
    private static void ExamineCall(OperationAnalysisContext context)
    {
        var call = (IInvocationOperation)context.Operation;
        // The ordinal of the first parameter to examine. For GetString it is 1, which skips the
        // parameter at 0; a call that receives a label is examined from 0 on. With int.MaxValue no
        // argument qualifies.
        var firstValue = call.TargetMethod switch
        {
            { Name: "GetString" or "AddPlaceholderValues", ContainingType.Name: "StringManager" } => 1,
            { Name: "Localize", ContainingType.Name: "LabelExtensions" } => 2,
            _ when call.Arguments.Any(static argument => argument.Value.Type?.Name == "Label") => 0,
            _ => int.MaxValue,
        };
        foreach (var argument in call.Arguments.Where(argument => argument.Parameter?.Ordinal >= firstValue))
            Report(context, argument.Value);
    }

    private static void Report(OperationAnalysisContext context, IOperation text)
    {
        foreach (var number in FindPlainNumbers(text))
            context.ReportDiagnostic(Diagnostic.Create(PlainNumber, number.Syntax.GetLocation()));
    }

    /// <summary>
    /// The first matching arm decides, so the order matters. One format string exempts the whole
    /// interpolated string, while in "{coins}" the value itself is found. For "a" + coins + "b" the
    /// outer sum ends in a string, so the search goes down to the inner sum and yields that. Calls
    /// that no earlier arm took end the search, which is why a number inside FormatNumber(coins) is
    /// not reported.
    /// </summary>
    private static IEnumerable<IOperation> FindPlainNumbers(IOperation text) => text switch
    {
        // A clock, as in $"{minutes}:{seconds:D2}".
        IInterpolatedStringOperation { Parts: var parts }
            when parts.Any(static part => part is IInterpolationOperation { FormatString: not null }) => [],
        IInterpolationOperation { Expression: var value } when IsNumber(value) => [value],
        IInvocationOperation { TargetMethod.Name: "ToString", Instance: { } value } when IsNumber(value) => [value],
        IInvocationOperation { TargetMethod: { Name: "Create", ContainingType.SpecialType: SpecialType.System_String } }
            => [text],
        IBinaryOperation { Type.SpecialType: SpecialType.System_String } sum when IsNumber(sum.RightOperand) => [sum],
        IInvocationOperation or IObjectCreationOperation or IAnonymousFunctionOperation => [],
        _ => text.ChildOperations.SelectMany(FindPlainNumbers),
    };

    private static bool IsNumber(IOperation value)
    {
        // Joining a number to a string wraps it in a conversion to object, which would hide its
        // type; the loop goes down to the value itself.
        while (value is IConversionOperation { Operand: var operand })
            value = operand;
        return value.Type?.SpecialType
            is SpecialType.System_Int32 or SpecialType.System_Int64 or SpecialType.System_Single or SpecialType.System_Double;
    }
}
