/*
 * Signals that the progress modal was dismissed; observers get no data.
 */
namespace Marrowick.Game;

public sealed class ProgressModalDismissedEvent : GameSignal<ProgressModalDismissedEvent>;
