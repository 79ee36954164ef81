/*
 * Posts an Apple sign-in for linking; the answer is read as a LinkSocialIdResponse, which can also
 * carry a conflicting player.
 */
namespace Marrowick.Game;

public sealed class LinkAppleIdRequest : HttpRequest
{
    public readonly string userId;
    public readonly string token;
    public readonly string authCode;

    public LinkAppleIdRequest(
        string userId, string token, string authCode, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(HttpMethod.kPost, "game/social/apple/link", true, onSuccess, onFailure, typeof(LinkSocialIdResponse))
    {
        (this.userId, this.token, this.authCode) = (userId, token, authCode);
        // The user id and token use the same parameter names as in LinkFacebookRequest; only the
        // authorization code is extra.
        RequestParams["syncId"] = userId;
        RequestParams["syncData"] = token;
        RequestParams["authorizationCode"] = authCode;
    }
}
