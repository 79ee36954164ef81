/*
 * Brings the goal set after a swap and the price paid. HandleClientModelUpdates books both on the
 * client and needs ParseResponse to have run.
 */
namespace Marrowick.Game;

public sealed class DailyGoalsSwapResponse : BaseSuccessResponse
{
    public DailyGoalSet Goals { get; private set; } = null!;

    /// <summary>Price paid for the swap.</summary>
    public ItemQuantity[] Costs { get; private set; } = [];

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        Goals = DailyGoalSet.ParseFrom(parser, "goals", "nextSwapCost");
        Costs = parser.GetParsedObjects("costs", ItemQuantity.Parse);
    }

    public void HandleClientModelUpdates()
    {
        // The price is paid before the goals refresh, so anything reacting to the new goals comes
        // after the payment.
        PlayerDataController.Instance.PayCosts(Costs);
        DailyGoalsManager.Instance.HandleRefreshedDailyGoals(Goals);
    }
}
