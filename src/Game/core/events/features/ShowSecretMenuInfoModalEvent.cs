/*
 * Asks observers to show the info modal of the secret menu.
 */
namespace Marrowick.Game;

public sealed class ShowSecretMenuInfoModalEvent : GameSignal<ShowSecretMenuInfoModalEvent>;
