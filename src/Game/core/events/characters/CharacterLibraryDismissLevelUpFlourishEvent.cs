/*
 * Asks observers to dismiss the level-up flourish in the character library.
 */
namespace Marrowick.Game;

public sealed class CharacterLibraryDismissLevelUpFlourishEvent
    : GameSignal<CharacterLibraryDismissLevelUpFlourishEvent>;
