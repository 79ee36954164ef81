/*
 * Asks observers to show the completion modal of the secret menu.
 */
namespace Marrowick.Game;

public sealed class ShowSecretMenuCompleteModalEvent : GameSignal<ShowSecretMenuCompleteModalEvent>;
