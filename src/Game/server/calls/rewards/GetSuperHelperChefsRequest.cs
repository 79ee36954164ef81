/*
 * Asks the server for the super helper chef data, parsed as a GetSuperHelperChefsResponse.
 */
namespace Marrowick.Game;

public sealed class GetSuperHelperChefsRequest(
    SuccessHandler? onSuccess, FailureHandler? onFailure)
    : HttpRequest(
        HttpMethod.kPost, "game/venue/superhelperchef/data", false, onSuccess, onFailure,
        typeof(GetSuperHelperChefsResponse));
