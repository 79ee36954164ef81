/*
 * Signals that the progress modal has opened; observers get no data.
 */
namespace Marrowick.Game;

public sealed class ProgressModalOpenedEvent : GameSignal<ProgressModalOpenedEvent>;
