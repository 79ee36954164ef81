/*
 * Tells observers that a character's data was updated, and passes the new data so they needn't
 * fetch it.
 */
namespace Marrowick.Game;

public sealed class CharacterDataUpdateEvent(CharacterData newCharacterData) : GameEvent<CharacterDataUpdateEvent>
{
    public readonly CharacterData newCharacterData = newCharacterData;

    public static void Post(CharacterData newCharacterData) =>
        new CharacterDataUpdateEvent(newCharacterData).PostInternal(EVENT_ID);
}
