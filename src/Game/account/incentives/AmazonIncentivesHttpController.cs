/*
 * Sends the two gift card requests through SessionManager and passes the answers to two delegate
 * properties. A caller sets the delegate first and then calls the method, since the delegate is
 * read only when the answer arrives. If the request fails, the delegate is called with null.
 */
namespace Marrowick.Game;

/// <summary>Sends the requests for gift cards. Only the last caller of each is notified.</summary>
public sealed class AmazonIncentivesHttpController : ASingleton<AmazonIncentivesHttpController>
{
    /// <param name="code">Null when there is none.</param>
    public delegate void GenerateAmazonIncentivesUrlDelegate(string? code, string? errorMessage);

    /// <param name="response">Null after a failure.</param>
    public delegate void GetAmazonIncentivesRewardsDelegate(GetAmazonIncentivesRewardsResponse? response);

    public GenerateAmazonIncentivesUrlDelegate? GenerateCodeDelegate { get; set; }

    public GetAmazonIncentivesRewardsDelegate? GetRewardsDelegate { get; set; }

    public void GetAmazonIncentivesRewards() => SessionManager.Instance.ApiRequest(new GetAmazonIncentivesRewardsRequest(
        HttpUtils.IfSuccessful<GetAmazonIncentivesRewardsResponse>((_, response) => GetRewardsDelegate?.Invoke(response)),
        (_, _, _) => GetRewardsDelegate?.Invoke(null)));

    /// <summary>
    /// An answer passes on its code and its error message, either of which may be null. After a
    /// failure both are null.
    /// </summary>
    public void GenerateAmazonIncentivesCode(string rewardId) => SessionManager.Instance.ApiRequest(new GenerateAmazonIncentivesCodeRequest(
        rewardId,
        HttpUtils.IfSuccessful<GenerateAmazonIncentivesCodeResponse>(
            (_, response) => GenerateCodeDelegate?.Invoke(response.ReferralCode, response.ErrorMessage)),
        (_, _, _) => GenerateCodeDelegate?.Invoke(null, null)));
}
