/*
 * Signals the Brisko delight state, without passing the state itself.
 */
namespace Marrowick.Game;

public sealed class BriskoDelightStateEvent : GameSignal<BriskoDelightStateEvent>;
