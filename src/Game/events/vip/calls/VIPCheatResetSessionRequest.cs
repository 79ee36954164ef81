namespace Marrowick.Game;

/// <summary>Restarts the VIP levels for developers.</summary>
public sealed class VIPCheatResetSessionRequest(SuccessHandler? onSuccess, FailureHandler? onFailure)
    : HttpRequest(
        HttpMethod.kPost, "cheats/vip/levels/reset", false, onSuccess, onFailure, typeof(VIPGetSessionResponse));
