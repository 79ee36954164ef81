/*
 * Asks observers to reset the previewed skin of a character in the library, and passes both its
 * data and its config to identify it.
 */
namespace Marrowick.Game;

public sealed class CharacterLibraryResetPreviewSkinEvent(CharacterData characterData, Character characterConfig)
    : GameEvent<CharacterLibraryResetPreviewSkinEvent>
{
    public readonly CharacterData characterData = characterData;
    public readonly Character characterConfig = characterConfig;

    public static void Post(CharacterData characterData, Character characterConfig) =>
        new CharacterLibraryResetPreviewSkinEvent(characterData, characterConfig).PostInternal(EVENT_ID);
}
