namespace Marrowick.Game;

/// <summary>Asks how far the player is with inviting friends.</summary>
public sealed class GetReferralRequest(SuccessHandler? onSuccess, FailureHandler? onFailure)
    : HttpRequest(HttpMethod.kPost, "game/referral", false, onSuccess, onFailure, typeof(GetReferralResponse));
