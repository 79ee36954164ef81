namespace Marrowick.Game;

/// <summary>Offer for something that the player has discovered recently.</summary>
public sealed class DiscoveryOffer : GlobalStoreOfferSlot;
