/*
 * Cheat that sends the id of a goal config to the server; the answer is a plain
 * BaseSuccessResponse, which brings no updated goal set.
 */
namespace Marrowick.Game;

/// <summary>Replaces the current goal by any other.</summary>
public sealed class DailyGoalsCheatSetGoalRequest : HttpRequest
{
    public DailyGoalsCheatSetGoalRequest(int configId, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(HttpMethod.kPost, "cheats/daily/goals/set", false, onSuccess, onFailure, typeof(BaseSuccessResponse))
    {
        ConfigId = configId;
        RequestParams["configId"] = configId;
    }

    public int ConfigId { get; }
}
