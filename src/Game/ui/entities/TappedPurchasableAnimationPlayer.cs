/*
 * Plays the animator state named by a PurchasableState member on each tap.
 */
namespace Marrowick.Game;

public sealed class TappedPurchasableAnimationPlayer : ATappedAnimationPlayer<PurchasableState>;
