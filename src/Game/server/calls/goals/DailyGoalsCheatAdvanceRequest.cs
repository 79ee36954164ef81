namespace Marrowick.Game;

public sealed class DailyGoalsCheatAdvanceRequest : HttpRequest
{
    public DailyGoalsCheatAdvanceRequest(
        DailyGoalSet.Type goalSetType, int goalNumber, int progressToAdd, SuccessHandler? onSuccess,
        FailureHandler? onFailure)
        : base(
            HttpMethod.kPost, "cheats/daily/goals/advance", false, onSuccess, onFailure, typeof(DailyGoalsCheatResponse))
    {
        RequestParams["venueType"] = DailyGoalSet.SerializeType(goalSetType);
        RequestParams["goalNumber"] = goalNumber;
        RequestParams["progressToAdd"] = progressToAdd;
    }
}
