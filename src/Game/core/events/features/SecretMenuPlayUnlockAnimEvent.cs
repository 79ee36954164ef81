/*
 * Asks observers to play the unlock animation of the secret menu.
 */
namespace Marrowick.Game;

public sealed class SecretMenuPlayUnlockAnimEvent : GameSignal<SecretMenuPlayUnlockAnimEvent>;
