/*
 * Reads the answer to a claimed clip: an optional payment, and the daily allowance that
 * LocalAdsModule.OnPaid hands to VeskaAdsManager.
 */
namespace Marrowick.Game;

internal sealed class ClipFinishResponse : BaseSuccessResponse
{
    public PlayerPayment? Payment { get; private set; }

    public int DailyRewardedAdsAvailable { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        Payment = parser.GetParsedObject("payment", PlayerPayment.Parse);
        DailyRewardedAdsAvailable = parser.GetInt("dailyRewardedAdsAvailable");
    }
}
