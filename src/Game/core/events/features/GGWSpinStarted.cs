/*
 * Signals that a GGW spin has started; observers get no data.
 */
namespace Marrowick.Game;

public sealed class GGWSpinStarted : GameSignal<GGWSpinStarted>;
