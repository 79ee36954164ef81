namespace Marrowick.Game;

/// <param name="message">Message of the server, for the log.</param>
public delegate void CollectRedeemCodeRewardDelegate(
    bool successful, string message, CollectRedeemCodeRewardResponse? rewardResponse);
