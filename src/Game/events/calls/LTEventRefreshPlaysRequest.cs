namespace Marrowick.Game;

/// <summary>Buys new plays for the day.</summary>
public sealed class LTEventRefreshPlaysRequest(
    int eventInstanceId, SuccessHandler? onSuccess, FailureHandler? onFailure)
    : ALTEventRequest(
        "refresh/plays", eventInstanceId, false, onSuccess, onFailure, typeof(LTEventRefreshPlaysResponse));
