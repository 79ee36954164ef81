/*
 * Parses content type text for placements, passing Unknown as the fallback value.
 */
namespace Marrowick.Game;

public static class ContentTypeUtils
{
    public static readonly Func<string, ContentType> Parse = text => EnumUtils.Parse(text, ContentType.Unknown, true);
}
