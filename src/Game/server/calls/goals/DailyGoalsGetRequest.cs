namespace Marrowick.Game;

/// <summary>Fetches the goals of the day, of all sorts.</summary>
public sealed class DailyGoalsGetRequest(SuccessHandler? onSuccess, FailureHandler? onFailure)
    : HttpRequest(
        HttpMethod.kPost, "game/daily/goals/all", false, onSuccess, onFailure, typeof(DailyGoalsGetResponse));
