/*
 * Builds the POST request for the code of one gift card, which is named by its id in the
 * parameters.
 */
namespace Marrowick.Game;

public sealed class GenerateAmazonIncentivesCodeRequest : HttpRequest
{
    public GenerateAmazonIncentivesCodeRequest(string rewardId, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(
            HttpMethod.kPost, "game/amazon/incentives/code", false, onSuccess, onFailure,
            typeof(GenerateAmazonIncentivesCodeResponse)) =>
        RequestParams["id"] = rewardId;
}
