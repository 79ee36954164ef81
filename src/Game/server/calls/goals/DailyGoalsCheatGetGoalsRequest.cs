namespace Marrowick.Game;

/// <summary>Requests all goals that can be set.</summary>
public sealed class DailyGoalsCheatGetGoalsRequest(SuccessHandler? onSuccess, FailureHandler? onFailure)
    : HttpRequest(
        HttpMethod.kPost, "cheats/daily/goals", false, onSuccess, onFailure, typeof(DailyGoalsCheatGetGoalsResponse));
