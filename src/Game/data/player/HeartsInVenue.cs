namespace Marrowick.Game;

/// <summary>Hearts of one character, earned in the venue with this id.</summary>
public sealed class HeartsInVenue(DictParser parser) : ObjectWithIntId(parser.GetInt("id"))
{
    public static readonly Func<DictParser, HeartsInVenue> Parse = parser => new(parser);

    public readonly int quantity = parser.GetInt("quantity");
}
