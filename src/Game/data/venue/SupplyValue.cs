/*
 * Pairs a supply's id with a whole number, both read from one row; the supply is not looked up, so
 * users must resolve the id themselves.
 */
namespace Marrowick.Game;

/// <summary>Price of a supply in one order.</summary>
public sealed class SupplyValue(int supplyId, int value)
{
    public static readonly Func<DictParser, SupplyValue> Parse = ParseImpl;

    public readonly int supplyId = supplyId;
    public readonly int value = value;

    public override string ToString() => $"SupplyValue({supplyId}:{value})";

    private static SupplyValue ParseImpl(DictParser parser) => new(parser.GetInt("supplyId"), parser.GetInt("value"));
}
