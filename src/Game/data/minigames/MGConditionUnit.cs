/*
 * Holds the operator and operand of a condition; the operator stays text until the owning
 * MGCondition resolves it with the same delegate as its key.
 */
namespace Marrowick.Game;

public sealed class MGConditionUnit(DictParser parser)
{
    public static readonly Func<DictParser, MGConditionUnit> Parse = parser => new(parser);

    public readonly string ruleString = parser.GetString("rule");
    /// <summary>
    /// Not meaningful before DoPostProcessing; an unknown operator becomes None.
    /// </summary>
    public ParameterName rule;

    /// <summary>Number or string.</summary>
    public readonly object? value = parser.GetOptRawObject("value", null);

    public void DoPostProcessing(ParseParameter parseMethod) => rule = parseMethod(ruleString);
}
