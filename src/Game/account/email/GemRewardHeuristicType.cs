namespace Marrowick.Game;

/// <summary>Rule for the number of pearls that an address earns.</summary>
public enum GemRewardHeuristicType
{
    None,

    /// <summary>Counts rewards not received yet.</summary>
    RedeemHistory,

    /// <summary>Counts what the player has agreed to.</summary>
    OfferAcceptHistory,
}
