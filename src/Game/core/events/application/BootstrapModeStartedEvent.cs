/*
 * Signals observers that bootstrap mode has started, without further data.
 */
namespace Marrowick.Game;

public sealed class BootstrapModeStartedEvent : GameSignal<BootstrapModeStartedEvent>;
