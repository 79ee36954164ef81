namespace Marrowick.Game;

/// <summary>Requests the daily goals of all kinds.</summary>
public sealed class DailyGoalsGetRequest(SuccessHandler? onSuccess, FailureHandler? onFailure)
    : HttpRequest(
        HttpMethod.kPost, "game/daily/goals/all", false, onSuccess, onFailure, typeof(DailyGoalsGetResponse));
