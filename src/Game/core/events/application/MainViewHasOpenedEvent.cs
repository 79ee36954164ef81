/*
 * Signals observers that the main view has opened, without further data.
 */
namespace Marrowick.Game;

public sealed class MainViewHasOpenedEvent : GameSignal<MainViewHasOpenedEvent>;
