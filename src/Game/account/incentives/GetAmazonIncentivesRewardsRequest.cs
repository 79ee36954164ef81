/*
 * Builds the POST request for the player's gift cards and adds no parameters.
 */
namespace Marrowick.Game;

public sealed class GetAmazonIncentivesRewardsRequest(SuccessHandler? onSuccess, FailureHandler? onFailure)
    : HttpRequest(
        HttpMethod.kPost, "game/amazon/incentives", false, onSuccess, onFailure,
        typeof(GetAmazonIncentivesRewardsResponse));
