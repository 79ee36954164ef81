namespace Marrowick.Game;

/// <summary>Asks what the player gets for doing well in several runs in a row.</summary>
public sealed class LTGetEventBonusStreaksRequest(
    int eventInstanceId, SuccessHandler? onSuccess, FailureHandler? onFailure)
    : ALTEventRequest(
        "leaderboard/streak", eventInstanceId, true, onSuccess, onFailure, typeof(LTGetEventBonusStreaksResponse));
