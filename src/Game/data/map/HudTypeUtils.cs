/*
 * Parses text into a HudType, passing Unknown as the fallback value.
 */
namespace Marrowick.Game;

public static class HudTypeUtils
{
    public static readonly Func<string, HudType> Parse = text => EnumUtils.Parse(text, HudType.Unknown, true);
}
