namespace Marrowick.Game;

/// <summary>How much of a currency a vault wants and how much it holds at most.</summary>
public sealed class VaultTarget(DictParser parser) : ObjectWithIntId(parser.GetInt("currencyId"))
{
    public static readonly Func<DictParser, VaultTarget> Parse = parser => new(parser);

    public readonly int target = parser.GetInt("target");
    public readonly int max = parser.GetInt("max");
}
