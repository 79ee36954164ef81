/*
 * Carries the goal set that results from an advance or reset cheat.
 */
namespace Marrowick.Game;

public sealed class DailyGoalsCheatResponse : BaseSuccessResponse
{
    public DailyGoalSet Goals { get; private set; } = null!;

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        Goals = DailyGoalSet.ParseFrom(parser, "goals", "nextSwapCost");
    }

    /// <summary>
    /// Call it after ParseResponse, since Goals is null until then.
    /// </summary>
    public void HandleClientModelUpdates() => DailyGoalsManager.Instance.HandleRefreshedDailyGoals(Goals);
}
