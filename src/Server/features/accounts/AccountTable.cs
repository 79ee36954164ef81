namespace Marrowick.Server;

/// <param name="RewardCodes">The words that players can redeem. The game does not know them.</param>
internal sealed record AccountTable(AccountTable.Numbers Constants, AccountTable.RewardCode[] RewardCodes)
{
    /// <summary>Both name what the player gets.</summary>
    internal sealed record Numbers(int EmailValidationCostId, int EmailAcceptOffersCostId, int FacebookConnectRewardId);

    internal sealed record RewardCode(string Code, int RewardId);
}
