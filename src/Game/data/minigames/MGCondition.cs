/*
 * Reads a parameter name with its rule and value, then turns the names into ParameterName values
 * in a second step, which needs a resolver that parsing does not have.
 */
namespace Marrowick.Game;

/// <summary>Condition on a parameter of a mini-game, or change to it.</summary>
public class MGCondition(DictParser parser)
{
    public static readonly Func<DictParser, MGCondition> Parse = parser => new(parser);

    public readonly string keyString = parser.GetString("type");
    /// <summary>
    /// Holds the enum's zero value until DoPostProcessing runs with a resolver.
    /// </summary>
    public ParameterName key;
    public readonly MGConditionUnit condition = MGConditionUnit.Parse(parser);

    public void DoPostProcessing(ParseParameter? parseMethod)
    {
        if (parseMethod is null)
            return;
        key = parseMethod(keyString);
        condition.DoPostProcessing(parseMethod);
    }
}
