namespace Marrowick.Game;

/// <summary>A call about the van with the week's gifts. All are answered alike.</summary>
public abstract class ADeliveryRequest(string call, SuccessHandler? onSuccess, FailureHandler? onFailure)
    : HttpRequest(
        HttpMethod.kPost, $"game/daily/delivery/{call}", false, onSuccess, onFailure, typeof(WeeklyDeliveryStatusResponse));
