/*
 * Signals that the new item modal should appear, without naming items.
 */
namespace Marrowick.Game;

public sealed class NewItemModalShouldAppearEvent : GameSignal<NewItemModalShouldAppearEvent>;
