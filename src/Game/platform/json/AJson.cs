namespace Marrowick.Game;

/// <summary>Reads the JSON that the modules of the device send. The root is an object or an array.</summary>
public static class AJson
{
    /// <exception cref="InvalidJsonException">The text is malformed.</exception>
    public static JsonResult ParseString(string text) => new JsonParser().Parse(JsonLexer.ProcessString(text));
}
