namespace Marrowick.Server;

/// <param name="RewardCodes">Codes that players can redeem; unknown to the game.</param>
internal sealed record AccountTable(AccountTable.Numbers Constants, AccountTable.RewardCode[] RewardCodes)
{
    /// <summary>Ids of rewards.</summary>
    internal sealed record Numbers(int EmailValidationCostId, int EmailAcceptOffersCostId, int FacebookConnectRewardId);

    internal sealed record RewardCode(string Code, int RewardId);
}
