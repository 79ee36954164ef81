/*
 * Requests the player's daily goals, which DailyGoalsGetResponse splits into two sets.
 */
namespace Marrowick.Game;

public sealed class DailyGoalsGetRequest(SuccessHandler? onSuccess, FailureHandler? onFailure)
    : HttpRequest(
        HttpMethod.kPost, "game/daily/goals/all", false, onSuccess, onFailure, typeof(DailyGoalsGetResponse));
