/*
 * Signals that the new item modal was dismissed, without further data.
 */
namespace Marrowick.Game;

public sealed class NewItemModalDismissedEvent : GameSignal<NewItemModalDismissedEvent>;
