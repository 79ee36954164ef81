namespace Marrowick.Game;

/// <summary>Hearts that a character has earned in one venue.</summary>
public sealed class HeartsInVenue(DictParser parser) : ObjectWithIntId(parser.GetInt("id"))
{
    public static readonly Func<DictParser, HeartsInVenue> Parse = parser => new(parser);

    public readonly int quantity = parser.GetInt("quantity");
}
