/*
 * Maps a trigger text to its enum value, with Unknown as the fallback.
 */
namespace Marrowick.Game;

public static class SystemModalTriggerTypeUtils
{
    public static SystemModalTriggerType Parse(string? text) => EnumNames.Find(text, SystemModalTriggerType.Unknown);
}
