namespace Marrowick.Game;

/// <summary>For developers: begins the VIP levels anew.</summary>
public sealed class VIPCheatResetSessionRequest(SuccessHandler? onSuccess, FailureHandler? onFailure)
    : HttpRequest(
        HttpMethod.kPost, "cheats/vip/levels/reset", false, onSuccess, onFailure, typeof(VIPGetSessionResponse));
