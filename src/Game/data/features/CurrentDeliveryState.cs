namespace Marrowick.Game;

/// <summary>Weekly delivery: the player picks a reward each day, and all arrive together.</summary>
public sealed class CurrentDeliveryState(DictParser parser)
{
    public static readonly Func<DictParser, CurrentDeliveryState> Parse = parser => new(parser);

    public readonly int dayCount = parser.GetInt("dayCount");
    public readonly int currentDay = parser.GetInt("currentDay");
    public readonly int minutesUntilNextDay = parser.GetInt("minutesUntilNextDay");
    public readonly int minutesUntilDelivery = parser.GetInt("minutesUntilDelivery");
    public readonly int minutesPerDay = parser.GetInt("minutesPerDay");
    public readonly ItemQuantity[] orderedRewards = parser.GetParsedObjects("orderedRewards", ItemQuantity.Parse);

    /// <summary>Day of each pick, in order.</summary>
    public int[] daysClaimed = parser.GetIntArray("daysClaimed");

    public readonly bool collected = parser.GetBool("isCollected");
}
