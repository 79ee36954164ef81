/*
 * Asks observers to celebrate a character in the library, and identifies the character by id.
 */
namespace Marrowick.Game;

public sealed class CharacterLibraryCelebrateEvent(int characterId) : GameEvent<CharacterLibraryCelebrateEvent>
{
    public readonly int CharacterId = characterId;

    public static void Post(int characterId) => new CharacterLibraryCelebrateEvent(characterId).PostInternal(EVENT_ID);
}
