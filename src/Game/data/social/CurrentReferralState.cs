/*
 * Holds the inviter's side of the referral programme, filled from one server dictionary. The
 * property initializers read the flat keys while the object is built, and ParseImpl then adds the
 * balance from its own nested dictionary. Create instances through Parse: the bare constructor
 * leaves the balance at 0 and its currency at "USD".
 */
namespace Marrowick.Game;

/// <summary>Referral programme from the inviter's view. Times are Unix milliseconds.</summary>
public sealed class CurrentReferralState(DictParser parser)
    : ObjectWithIntIdAssets(parser.GetInt("configId"), parser.GetAssets())
{
    public static readonly Func<DictParser, CurrentReferralState> Parse = ParseImpl;

    /// <summary>Maximum number of rewarded friends.</summary>
    public int Cap { get; set; } = parser.GetInt("cap");

    /// <summary>
    /// 0 when the server sends no expiry.
    /// </summary>
    public long Expiration { get; set; } = parser.GetOptLong("expiresAt", 0);

    /// <summary>One reward per friend who joins.</summary>
    public RewardForClient[] InstallRewards { get; set; } =
        parser.GetParsedObjects("installRewards", RewardForClient.Parse);

    public bool[] InstallRewardsCollected { get; set; } = parser.GetFlags("installRewardsCollected");

    /// <summary>Reward for reaching the cap.</summary>
    public RewardForClient? InstallsMetaReward { get; set; } =
        parser.GetParsedObject("installsMetaReward", RewardForClient.Parse);

    /// <summary>Reward for the invited friend.</summary>
    public RewardForClient? InviteeInstallReward { get; set; } =
        parser.GetParsedObject("inviteeInstallReward", RewardForClient.Parse);

    public bool IsAmazonMomentsAvailable { get; set; } = parser.GetBool("amazonMomentsAvailable");

    public bool IsMetaRewardCollected { get; set; } = parser.GetBool("isMetaRewardCollected");

    public string InviteReferralCode { get; set; } = parser.GetString("inviteReferralCode");

    public Referral[] Referrals { get; set; } = parser.GetParsedObjects("referrals", Referral.Parse);

    /// <summary>
    /// The first key wins unless it is missing or 0; then the second key is used, and 0 if that is
    /// missing too. With 0 and 25 the result is 25, with 10 and 25 it is 10.
    /// </summary>
    public int InstallMetaRewardUsdValue { get; set; } =
        parser.GetOptInt("installMetaRewardUsdValue", 0) is var value and not 0
            ? value
            : parser.GetOptInt("milestoneRewardUsdValue", 0);

    public bool InstallCapRewardClaimed { get; set; } = parser.GetBool("installCapRewardClaimed");

    public string? AmazonIncentivesReferralCode { get; set; } = parser.GetOptString("amazonIncentivesCode", null);

    public bool IsAmazonIncentivesAvailable { get; set; } = parser.GetBool("amazonIncentivesAvailable");

    /// <summary>
    /// Not read by an initializer; it stays 0 unless ParseImpl finds a balance dictionary.
    /// </summary>
    public float IncentivesRewardBalanceAmount { get; set; }

    public string IncentivesRewardBalanceCurrencyCode { get; set; } = "USD";

    public long CanCollectAtTime { get; set; } = parser.GetOptLong("canCollectAt", 0);

    private static CurrentReferralState ParseImpl(DictParser parser)
    {
        var state = new CurrentReferralState(parser);
        // The balance is optional, and without it the defaults of both balance properties stand.
        if (parser.GetOptDict("amazonIncentivesBalance", null) is not { } balance)
            return state;
        var balanceParser = new DictParser(balance, "Referral.amazonIncentivesBalance");
        state.IncentivesRewardBalanceAmount = balanceParser.GetFloat("amount");
        // An empty code must not replace the default, so an amount of 5 with code "" is kept as 5
        // "USD".
        if (balanceParser.GetString("currencyCode") is { Length: > 0 } code)
            state.IncentivesRewardBalanceCurrencyCode = code;
        return state;
    }
}
