/*
 * Asks the server for a swap in one daily goal set. The request names the set but no goal, so the
 * server determines what is swapped.
 */
namespace Marrowick.Game;

public sealed class DailyGoalsSwapRequest : HttpRequest
{
    public readonly DailyGoalSet.Type GoalSetType;

    public DailyGoalsSwapRequest(DailyGoalSet.Type goalSetType, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(HttpMethod.kPost, "game/daily/goals/swap", false, onSuccess, onFailure, typeof(DailyGoalsSwapResponse))
    {
        GoalSetType = goalSetType;
        RequestParams["venueType"] = DailyGoalSet.SerializeType(goalSetType);
    }
}
