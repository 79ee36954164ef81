namespace Marrowick.Game;

/// <summary>Returns the same as a login, without starting a new session.</summary>
public sealed class PlayerReloadRequest(SuccessHandler onSuccess)
    : HttpRequest(HttpMethod.kPost, "game/player/reload", true, onSuccess, null, typeof(LoginResponse));
