/*
 * Signals that the canvases have been sorted; observers get no data.
 */
namespace Marrowick.Game;

public sealed class OnCanvasesSortedEvent : GameSignal<OnCanvasesSortedEvent>;
