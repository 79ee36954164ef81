/*
 * Reports the skin selected in the character library, with the character it belongs to and whether
 * it is locked, so locked skins are reported too.
 */
namespace Marrowick.Game;

public sealed class CharacterLibrarySkinSelectedEvent(Character.Skin skin, Character characterConfig, bool locked)
    : GameEvent<CharacterLibrarySkinSelectedEvent>
{
    public readonly Character characterConfig = characterConfig;
    public readonly Character.Skin skin = skin;
    public readonly bool locked = locked;

    public static void Post(Character.Skin skin, Character characterConfig, bool locked) =>
        new CharacterLibrarySkinSelectedEvent(skin, characterConfig, locked).PostInternal(EVENT_ID);
}
