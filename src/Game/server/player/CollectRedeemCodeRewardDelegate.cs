namespace Marrowick.Game;

/// <param name="message">What the server has to say, for the log.</param>
public delegate void CollectRedeemCodeRewardDelegate(
    bool successful, string message, CollectRedeemCodeRewardResponse? rewardResponse);
