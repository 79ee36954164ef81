/*
 * Signals that the hands are full; observers get no data.
 */
namespace Marrowick.Game;

public sealed class OnHandsFullEvent : GameSignal<OnHandsFullEvent>;
