namespace Marrowick.Game;

/// <summary>Asks for the first level of quick play.</summary>
public sealed class InfiniteSessionRequestOnFeatureUnlocked() : HttpRequest(
    HttpMethod.kPost, "game/infinite/session", false, null, null, typeof(InfiniteSessionResponseOnFeatureUnlocked));
