/*
 * Reads up to two daily goal sets, each with its own swap cost, and hands both to
 * DailyGoalsManager.
 */
namespace Marrowick.Game;

public sealed class DailyGoalsGetResponse : BaseSuccessResponse
{
    /// <summary>These two are null when the response does not contain them.</summary>
    public DailyGoalSet? DailyGoals { get; private set; }

    public DailyGoalSet? CookingDailyGoals { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        DailyGoals = Read("dailyGoals");
        CookingDailyGoals = Read("cookingDailyGoals");

        // The cost key derives from the set's key: "dailyGoals" leads to "dailyGoalsNextSwapCost".
        DailyGoalSet? Read(string key) =>
            parser.HasField(key) ? DailyGoalSet.ParseFrom(parser, key, $"{key}NextSwapCost") : null;
    }

    public void HandleClientModelUpdates()
    {
        // Both calls are made even for an absent set, which is passed as null.
        DailyGoalsManager.Instance.HandleRefreshedDailyGoals(DailyGoals);
        DailyGoalsManager.Instance.HandleRefreshedDailyGoals(CookingDailyGoals);
    }
}
