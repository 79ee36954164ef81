namespace Marrowick.Game;

public sealed class DailyGoalsGetResponse : BaseSuccessResponse
{
    /// <summary>Null when the response does not contain it, like the next one.</summary>
    public DailyGoalSet? DailyGoals { get; private set; }

    public DailyGoalSet? CookingDailyGoals { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        DailyGoals = Read("dailyGoals");
        CookingDailyGoals = Read("cookingDailyGoals");

        DailyGoalSet? Read(string key) =>
            parser.HasField(key) ? DailyGoalSet.ParseFrom(parser, key, $"{key}NextSwapCost") : null;
    }

    public void HandleClientModelUpdates()
    {
        DailyGoalsManager.Instance.HandleRefreshedDailyGoals(DailyGoals);
        DailyGoalsManager.Instance.HandleRefreshedDailyGoals(CookingDailyGoals);
    }
}
