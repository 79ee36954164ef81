/*
 * Sends the code from a followed invitation under the key inviteReferralCode. The request also
 * keeps it in ReferrerId, so that code handling the answer can tell which invitation it belongs
 * to.
 */
namespace Marrowick.Game;

/// <summary>Reports whose invitation the player has followed.</summary>
public sealed class LinkReferralRequest : HttpRequest
{
    /// <param name="referrerId">Friend's code.</param>
    public LinkReferralRequest(string referrerId, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(HttpMethod.kPost, "game/referral/link", false, onSuccess, onFailure, typeof(LinkReferralResponse))
    {
        ReferrerId = referrerId;
        RequestParams["inviteReferralCode"] = referrerId;
    }

    public string ReferrerId { get; }
}
