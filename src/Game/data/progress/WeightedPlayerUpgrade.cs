namespace Marrowick.Game;

/// <summary>Candidate for a random upgrade; a higher weight makes it more likely.</summary>
public sealed class WeightedPlayerUpgrade(DictParser parser)
{
    public static readonly Func<DictParser, WeightedPlayerUpgrade> Parse = parser => new(parser);

    public readonly PlayerUpgrade? upgrade = parser.GetParsedObject("object", PlayerUpgrade.Parse);
    public readonly int weight = parser.GetInt("weight");
}
