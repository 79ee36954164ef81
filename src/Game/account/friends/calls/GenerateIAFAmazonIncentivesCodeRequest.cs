namespace Marrowick.Game;

/// <summary>Asks for the gift card that a partner gives to those who have invited enough friends.</summary>
public sealed class GenerateIAFAmazonIncentivesCodeRequest(SuccessHandler? onSuccess, FailureHandler? onFailure)
    : HttpRequest(
        HttpMethod.kPost, "game/referral/amazon/code", false, onSuccess, onFailure,
        typeof(GenerateIAFAmazonIncentivesCodeResponse));
