/*
 * Cheat that asks the server to reset one daily goal set, chosen by its type; the resulting set
 * comes back in a DailyGoalsCheatResponse.
 */
namespace Marrowick.Game;

public sealed class DailyGoalsCheatResetRequest : HttpRequest
{
    public DailyGoalsCheatResetRequest(
        DailyGoalSet.Type goalSetType, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(
            HttpMethod.kPost, "cheats/daily/goals/reset", false, onSuccess, onFailure, typeof(DailyGoalsCheatResponse))
    {
        GoalSetType = goalSetType;
        RequestParams["venueType"] = DailyGoalSet.SerializeType(goalSetType);
    }

    public DailyGoalSet.Type GoalSetType { get; }
}
