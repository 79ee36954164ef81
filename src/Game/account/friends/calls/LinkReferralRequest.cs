namespace Marrowick.Game;

/// <summary>Tells by whose invitation the player has come.</summary>
public sealed class LinkReferralRequest : HttpRequest
{
    /// <param name="referrerId">The code of the friend.</param>
    public LinkReferralRequest(string referrerId, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(HttpMethod.kPost, "game/referral/link", false, onSuccess, onFailure, typeof(LinkReferralResponse))
    {
        ReferrerId = referrerId;
        RequestParams["inviteReferralCode"] = referrerId;
    }

    public string ReferrerId { get; }
}
