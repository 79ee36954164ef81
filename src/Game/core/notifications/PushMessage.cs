namespace Marrowick.Game;

/// <summary>A message that the game's makers send to a player.</summary>
/// <param name="data">Texts by key.</param>
public sealed class PushMessage(
    IReadOnlyDictionary<string, string> data, string? notificationTitle = null, string? notificationBody = null)
{
    public string Text =>
        (data.GetValueOrDefault("alert") ?? data.GetValueOrDefault("text")) is { Length: > 0 } text
            ? text
            : notificationBody ?? notificationTitle ?? "";
}
