namespace Marrowick.Game;

/// <summary>Requests the point bonuses for successful runs in a row.</summary>
public sealed class LTGetEventBonusStreaksRequest(
    int eventInstanceId, SuccessHandler? onSuccess, FailureHandler? onFailure)
    : ALTEventRequest(
        "leaderboard/streak", eventInstanceId, true, onSuccess, onFailure, typeof(LTGetEventBonusStreaksResponse));
