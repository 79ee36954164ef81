/*
 * Posts a Facebook id and token for linking under the generic names "syncId" and "syncData"; the
 * answer is read as a LinkSocialIdResponse, as for Apple accounts.
 */
namespace Marrowick.Game;

public sealed class LinkFacebookRequest : HttpRequest
{
    public readonly string FacebookId;
    public readonly string FacebookAuthToken;

    public LinkFacebookRequest(
        string facebookId, string facebookAuthToken, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(HttpMethod.kPost, "game/social/facebook/link", true, onSuccess, onFailure, typeof(LinkSocialIdResponse))
    {
        (FacebookId, FacebookAuthToken) = (facebookId, facebookAuthToken);
        RequestParams["syncId"] = facebookId;
        RequestParams["syncData"] = facebookAuthToken;
    }
}
