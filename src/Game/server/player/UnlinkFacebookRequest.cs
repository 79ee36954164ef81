/*
 * Asks to unlink the Facebook account; success and failure reach the given handlers.
 */
namespace Marrowick.Game;

public sealed class UnlinkFacebookRequest(SuccessHandler? onSuccess, FailureHandler? onFailure)
    : HttpRequest(
        HttpMethod.kPost, "game/social/facebook/unlink", true, onSuccess, onFailure, typeof(BaseSuccessResponse));
