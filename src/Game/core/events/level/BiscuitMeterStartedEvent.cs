/*
 * Signals that the biscuit meter has started, without further data.
 */
namespace Marrowick.Game;

public sealed class BiscuitMeterStartedEvent : GameSignal<BiscuitMeterStartedEvent>;
