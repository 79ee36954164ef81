namespace Marrowick.Game;

/// <summary>Something that the player has met lately.</summary>
public sealed class DiscoveryOffer : GlobalStoreOfferSlot;
