namespace Marrowick.Game;

/// <summary>Asks where quick play could deal its levels.</summary>
public sealed class CheatsInfiniteEligibleChaptersRequest() : HttpRequest(
    HttpMethod.kPost, "cheats/player/infinite/eligible/chapters", false, null, null,
    typeof(CheatsInfiniteEligibleChaptersResponse));
