namespace Marrowick.Game;

public sealed class DailyDripDay(DictParser parser)
{
    public static readonly Func<DictParser, DailyDripDay> Parse = parser => new(parser);

    public readonly int dripId = parser.GetOptInt("dripId", -1);
    public readonly int dayNum = parser.GetInt("day");

    /// <summary>-1 until it is looked up.</summary>
    public int rewardId = parser.GetOptInt("rewardId", -1);

    public readonly ItemQuantity[]? rewards =
        parser.GetParsedObjects("rewards", ItemQuantity.Parse, returnEmptyListIfNotFound: false);

    /// <summary>Looks the reward up on the first call. Later calls ignore the drip id.</summary>
    public int GetRewardId(int dripId)
    {
        if (rewardId == -1)
            rewardId = StaticConfigController.Instance.GetRewardIdForDailyDripDay(dripId, dayNum);
        return rewardId;
    }
}
