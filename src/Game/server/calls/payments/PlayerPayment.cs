namespace Marrowick.Game;

/// <summary>Reward earned outside of regular play, such as by watching a video.</summary>
public sealed class PlayerPayment
{
    public static readonly Func<DictParser, PlayerPayment> Parse = parser => new PlayerPayment(parser);

    public readonly string id;

    /// <summary>"Video", "OfferWall" or another type.</summary>
    public readonly string type;

    public readonly ItemQuantity[] items;
    public readonly string date;

    /// <summary>Null when it was free.</summary>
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
