namespace Marrowick.Engine;

/// <summary>
/// Thrown when the machine or the installation lacks something essential. The message is one line for the player: what
/// is missing, and how to get it.
/// </summary>
public sealed class MissingPlatformException(string message, Exception? inner = null) : Exception(message, inner)
{
    /// <summary>Id under which the program may have a text in the player's language; empty for none.</summary>
    public string TextId { get; init; } = "";

    /// <summary>What the text is about, such as a folder.</summary>
    public string Subject { get; init; } = "";
}
