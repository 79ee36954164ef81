/*
 * Signals that interactible elements need a refresh, without naming particular ones.
 */
namespace Marrowick.Game;

public sealed class RefreshInteractibleElementsEvent : GameSignal<RefreshInteractibleElementsEvent>;
