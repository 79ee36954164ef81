namespace Marrowick.Game;

/// <summary>Requests the gift card for inviting enough friends.</summary>
public sealed class GenerateIAFAmazonIncentivesCodeRequest(SuccessHandler? onSuccess, FailureHandler? onFailure)
    : HttpRequest(
        HttpMethod.kPost, "game/referral/amazon/code", false, onSuccess, onFailure,
        typeof(GenerateIAFAmazonIncentivesCodeResponse));
