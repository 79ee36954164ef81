namespace Marrowick.Game;

/// <summary>
/// Period with cheaper rolls. Slightly shorter than on the server, so that no price is shown after it has expired.
/// </summary>
public sealed class CollectionSaleSchedule(DictParser parser)
{
    public static readonly Func<DictParser, CollectionSaleSchedule> Parse = parser => new(parser);

    private static readonly TimeSpan s_Leniency =
        TimeSpan.FromSeconds(HttpControllerUtils.kServerTimeLeniencyAdjustment_Seconds);

    public readonly int discountPercentage = parser.GetInt("discountPercentage");
    public readonly DateTime startDate =
        parser.GetOptDateTimeFromUnixTimeMs("startDate", DateTime.UnixEpoch) + s_Leniency;
    public readonly DateTime endDate = parser.GetOptDateTimeFromUnixTimeMs("endDate", DateTime.UnixEpoch) - s_Leniency;
    public readonly bool showHudIcon = parser.GetBool("showHudIcon");
}
