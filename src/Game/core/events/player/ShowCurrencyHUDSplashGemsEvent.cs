/*
 * Asks observers to show the gems splash on the currency HUD.
 */
namespace Marrowick.Game;

public sealed class ShowCurrencyHUDSplashGemsEvent : GameSignal<ShowCurrencyHUDSplashGemsEvent>;
