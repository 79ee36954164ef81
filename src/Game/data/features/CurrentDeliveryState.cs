namespace Marrowick.Game;

/// <summary>The weekly delivery: rewards are picked day by day and arrive together.</summary>
public sealed class CurrentDeliveryState(DictParser parser)
{
    public static readonly Func<DictParser, CurrentDeliveryState> Parse = parser => new(parser);

    public readonly int dayCount = parser.GetInt("dayCount");
    public readonly int currentDay = parser.GetInt("currentDay");
    public readonly int minutesUntilNextDay = parser.GetInt("minutesUntilNextDay");
    public readonly int minutesUntilDelivery = parser.GetInt("minutesUntilDelivery");
    public readonly int minutesPerDay = parser.GetInt("minutesPerDay");
    public readonly ItemQuantity[] orderedRewards = parser.GetParsedObjects("orderedRewards", ItemQuantity.Parse);

    /// <summary>The day of each pick, in their order.</summary>
    public int[] daysClaimed = parser.GetIntArray("daysClaimed");

    public readonly bool collected = parser.GetBool("isCollected");
}
