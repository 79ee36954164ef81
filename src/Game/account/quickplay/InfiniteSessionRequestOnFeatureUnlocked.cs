namespace Marrowick.Game;

/// <summary>Requests the first quick play level.</summary>
public sealed class InfiniteSessionRequestOnFeatureUnlocked() : HttpRequest(
    HttpMethod.kPost, "game/infinite/session", false, null, null, typeof(InfiniteSessionResponseOnFeatureUnlocked));
