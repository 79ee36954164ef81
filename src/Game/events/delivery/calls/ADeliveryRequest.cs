namespace Marrowick.Game;

/// <summary>Request about the weekly delivery. All have the same response.</summary>
public abstract class ADeliveryRequest(string call, SuccessHandler? onSuccess, FailureHandler? onFailure)
    : HttpRequest(
        HttpMethod.kPost, $"game/daily/delivery/{call}", false, onSuccess, onFailure, typeof(WeeklyDeliveryStatusResponse));
