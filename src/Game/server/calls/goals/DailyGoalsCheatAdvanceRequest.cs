/*
 * Cheat that adds progress to one numbered goal of a daily goal set; the answer is a
 * DailyGoalsCheatResponse with the updated set.
 */
namespace Marrowick.Game;

public sealed class DailyGoalsCheatAdvanceRequest : HttpRequest
{
    public DailyGoalsCheatAdvanceRequest(
        DailyGoalSet.Type goalSetType, int goalNumber, int progressToAdd, SuccessHandler? onSuccess,
        FailureHandler? onFailure)
        : base(
            HttpMethod.kPost, "cheats/daily/goals/advance", false, onSuccess, onFailure, typeof(DailyGoalsCheatResponse))
    {
        (GoalSetType, GoalNumber, ProgressToAdd) = (goalSetType, goalNumber, progressToAdd);
        // The set type is sent in serialized form under "venueType", the same key that the reset,
        // collect and swap requests use.
        RequestParams["venueType"] = DailyGoalSet.SerializeType(goalSetType);
        RequestParams["goalNumber"] = goalNumber;
        RequestParams["progressToAdd"] = progressToAdd;
    }

    public DailyGoalSet.Type GoalSetType { get; }

    public int GoalNumber { get; }

    public int ProgressToAdd { get; }
}
