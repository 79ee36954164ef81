/*
 * Claims the reward of one daily goal, or that of the whole set when the goal number is
 * META_GOAL_NUMBER, and receives a DailyGoalsCollectRewardResponse.
 */
namespace Marrowick.Game;

public sealed class DailyGoalsCollectRewardRequest : HttpRequest
{
    /// <summary>Number that stands for the reward of the whole set.</summary>
    public const int META_GOAL_NUMBER = DailyGoalSet.META_GOAL_NUMBER;

    public readonly DailyGoalSet.Type GoalSetType;
    public readonly int GoalNumber;

    public DailyGoalsCollectRewardRequest(
        DailyGoalSet.Type goalSetType, int goalNumber, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(
            HttpMethod.kPost, "game/daily/goals/collect", false, onSuccess, onFailure,
            typeof(DailyGoalsCollectRewardResponse))
    {
        (GoalSetType, GoalNumber) = (goalSetType, goalNumber);
        RequestParams["venueType"] = DailyGoalSet.SerializeType(goalSetType);
        // The key is "goal" here, whereas the advance cheat sends its number as "goalNumber".
        RequestParams["goal"] = goalNumber;
    }
}
