/*
 * Asks to unlink the Apple account, without adding parameters of its own.
 */
namespace Marrowick.Game;

public sealed class UnlinkAppleIdRequest(SuccessHandler? onSuccess, FailureHandler? onFailure)
    : HttpRequest(
        HttpMethod.kPost, "game/social/apple/unlink", true, onSuccess, onFailure, typeof(BaseSuccessResponse));
