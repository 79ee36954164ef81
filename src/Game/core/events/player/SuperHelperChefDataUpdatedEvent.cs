/*
 * Signals updated super helper chef data; observers must read it themselves.
 */
namespace Marrowick.Game;

public sealed class SuperHelperChefDataUpdatedEvent : GameSignal<SuperHelperChefDataUpdatedEvent>;
