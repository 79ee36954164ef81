namespace Marrowick.Game;

/// <summary>A message that the game's makers send to a player.</summary>
/// <param name="data">Texts by key.</param>
public sealed class PushMessage(
    IReadOnlyDictionary<string, string> data, string? notificationTitle = null, string? notificationBody = null)
{
    public string Text =>
        data.TryGetValue("alert", out var text) || data.TryGetValue("text", out text) && text.Length > 0
            ? text
            : notificationBody ?? notificationTitle ?? "";
}
