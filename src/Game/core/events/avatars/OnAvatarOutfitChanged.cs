/*
 * Signals an outfit change without saying which; observers must look it up.
 */
namespace Marrowick.Game;

public sealed class OnAvatarOutfitChanged : GameSignal<OnAvatarOutfitChanged>;
