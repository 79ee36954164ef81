namespace Marrowick.Game;

/// <summary>Requests the chapters from which quick play can choose levels.</summary>
public sealed class CheatsInfiniteEligibleChaptersRequest() : HttpRequest(
    HttpMethod.kPost, "cheats/player/infinite/eligible/chapters", false, null, null,
    typeof(CheatsInfiniteEligibleChaptersResponse));
