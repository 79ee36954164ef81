namespace Marrowick.Game;

/// <summary>Requests payments that the player has not redeemed yet.</summary>
public sealed class UnredeemedPaymentsRequest(SuccessHandler? onSuccess, FailureHandler? onFailure) : HttpRequest(
    HttpMethod.kPost, "game/payment/unredeemed/get", true, onSuccess, onFailure, typeof(UnredeemedPaymentsResponse));
