namespace Marrowick.Game;

/// <summary>Reports that the player has created a link for a friend.</summary>
public sealed class InviteRequest(SuccessHandler? onSuccess, FailureHandler? onFailure) : HttpRequest(
    HttpMethod.kPost, "game/referral/metrics/invite/sent", false, onSuccess, onFailure, typeof(GetReferralResponse));
