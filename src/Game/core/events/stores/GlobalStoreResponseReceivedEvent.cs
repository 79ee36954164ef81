/*
 * Signals that a global store response has arrived; the response itself is not carried.
 */
namespace Marrowick.Game;

public sealed class GlobalStoreResponseReceivedEvent : GameSignal<GlobalStoreResponseReceivedEvent>;
