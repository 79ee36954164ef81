namespace Marrowick.Game;

/// <summary>Puts one of all goals in place of the present one.</summary>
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
