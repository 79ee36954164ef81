namespace Marrowick.Game;

/// <summary>Something that was earned outside of the game's rules, such as by a clip.</summary>
public sealed class PlayerPayment
{
    public static readonly Func<DictParser, PlayerPayment> Parse = parser => new PlayerPayment(parser);

    public readonly string id;

    /// <summary>"Video" for a clip, "OfferWall" for the noticeboard. There may be others.</summary>
    public readonly string type;

    public readonly ItemQuantity[] items;
    public readonly string date;

    /// <summary>Null when nothing was paid for it.</summary>
    public readonly double? price;

    public readonly bool redeemed;

    private PlayerPayment(DictParser parser)
    {
        id = parser.GetString("id");
        type = parser.GetString("type");
        items = parser.GetParsedObjects("items", ItemQuantity.Parse);
        date = parser.GetOptString("date", "")!;
        price = parser.HasField("price") ? parser.GetDouble("price") : null;
        redeemed = parser.GetOptBool("redeemed", false);
    }
}
