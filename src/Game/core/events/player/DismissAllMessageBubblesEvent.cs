/*
 * Asks observers to dismiss all message bubbles, without further data.
 */
namespace Marrowick.Game;

public sealed class DismissAllMessageBubblesEvent : GameSignal<DismissAllMessageBubblesEvent>;
