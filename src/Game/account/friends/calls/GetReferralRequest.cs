namespace Marrowick.Game;

/// <summary>Requests the player's progress in inviting friends.</summary>
public sealed class GetReferralRequest(SuccessHandler? onSuccess, FailureHandler? onFailure)
    : HttpRequest(HttpMethod.kPost, "game/referral", false, onSuccess, onFailure, typeof(GetReferralResponse));
