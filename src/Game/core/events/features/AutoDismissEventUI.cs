/*
 * Asks observers to dismiss the event UI, without further data.
 */
namespace Marrowick.Game;

public sealed class AutoDismissEventUI : GameSignal<AutoDismissEventUI>;
