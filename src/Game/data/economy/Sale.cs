/*
 * Holds the period and the reduced cost of a sale as read from the parser.
 */
namespace Marrowick.Game;

/// <summary>Temporary discount on a store package. Times are server milliseconds.</summary>
public sealed class Sale(DictParser parser)
{
    public static readonly Func<DictParser, Sale> Parse = parser => new(parser);

    /// <summary>
    /// Both times become 0 when absent, so 0 can also mean that none was given.
    /// </summary>
    public readonly long startDate = parser.GetOptLong("startDate", 0);
    public readonly long endDate = parser.GetOptLong("endDate", 0);
    public readonly string locIdSaleBanner = parser.GetOptString("locIdSaleBanner", "");
    public readonly ItemQuantity[] cost = parser.GetParsedObjects("cost", ItemQuantity.Parse);
}
