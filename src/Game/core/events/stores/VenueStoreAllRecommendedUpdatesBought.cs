/*
 * Signals, without a payload, that all recommended venue store updates are bought.
 */
namespace Marrowick.Game;

public sealed class VenueStoreAllRecommendedUpdatesBought : GameSignal<VenueStoreAllRecommendedUpdatesBought>;
