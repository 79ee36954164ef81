namespace Marrowick.Game;

/// <summary>Parses JSON from device modules. The root must be an object or an array.</summary>
public static class AJson
{
    /// <exception cref="InvalidJsonException">The text is malformed.</exception>
    public static JsonResult ParseString(string text) => new JsonParser().Parse(JsonLexer.ProcessString(text));
}
