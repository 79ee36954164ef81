/*
 * Chooses the text to show from the data's "alert", else "text", and falls back to the
 * notification's body, then title.
 */
namespace Marrowick.Game;

/// <summary>Push message from the game's operators.</summary>
public sealed class PushMessage(
    IReadOnlyDictionary<string, string> data, string? notificationTitle = null, string? notificationBody = null)
{
    public string Text =>
        (data.GetValueOrDefault("alert") ?? data.GetValueOrDefault("text")) is { Length: > 0 } text
            ? text
            : notificationBody ?? notificationTitle ?? "";
}
