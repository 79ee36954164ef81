namespace Marrowick.Game;

/// <summary>Target amount and capacity of a vault for one currency.</summary>
public sealed class VaultTarget(DictParser parser) : ObjectWithIntId(parser.GetInt("currencyId"))
{
    public static readonly Func<DictParser, VaultTarget> Parse = parser => new(parser);

    public readonly int target = parser.GetInt("target");
    public readonly int max = parser.GetInt("max");
}
