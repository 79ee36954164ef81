namespace Marrowick.Game;

/// <summary>Asks what the player has earned and not received yet.</summary>
public sealed class UnredeemedPaymentsRequest(SuccessHandler? onSuccess, FailureHandler? onFailure) : HttpRequest(
    HttpMethod.kPost, "game/payment/unredeemed/get", true, onSuccess, onFailure, typeof(UnredeemedPaymentsResponse));
