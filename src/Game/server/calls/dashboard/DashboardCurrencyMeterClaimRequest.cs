/*
 * Identifies the reward to claim by its threshold plus two flags for the row. The answer is parsed
 * as a DashboardEpisodeCurrencyMeterResponse, so a claim brings back the state of the rows along
 * with the rewards.
 */
namespace Marrowick.Game;

/// <summary>Claims one reward of the episode.</summary>
public sealed class DashboardCurrencyMeterClaimRequest : HttpRequest
{
    public readonly int Threshold;
    public readonly bool IsForPaidMeter;
    public readonly bool IsForSMPMeter;

    public DashboardCurrencyMeterClaimRequest(
        int threshold, bool isForPaidMeter, bool isForSMPMeter, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(
            HttpMethod.kPost, "game/dashboard/meter/claim", false, onSuccess, onFailure,
            typeof(DashboardEpisodeCurrencyMeterResponse))
    {
        (Threshold, IsForPaidMeter, IsForSMPMeter) = (threshold, isForPaidMeter, isForSMPMeter);
        RequestParams["threshold"] = threshold;
        RequestParams["paid"] = isForPaidMeter;
        // The key differs from the property name and from the "smp" prefix used in the response.
        RequestParams["smPlus"] = isForSMPMeter;
    }
}
