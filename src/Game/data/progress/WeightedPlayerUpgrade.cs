namespace Marrowick.Game;

/// <summary>An upgrade that may be drawn; the heavier, the likelier.</summary>
public sealed class WeightedPlayerUpgrade(DictParser parser)
{
    public static readonly Func<DictParser, WeightedPlayerUpgrade> Parse = parser => new(parser);

    public readonly PlayerUpgrade? upgrade = parser.GetParsedObject("object", PlayerUpgrade.Parse);
    public readonly int weight = parser.GetInt("weight");
}
