namespace Marrowick.Game;

/// <summary>By what it is reckoned how many pearls an address brings.</summary>
public enum GemRewardHeuristicType
{
    None,

    /// <summary>What the player has not had yet.</summary>
    RedeemHistory,

    /// <summary>What he has agreed to.</summary>
    OfferAcceptHistory,
}
