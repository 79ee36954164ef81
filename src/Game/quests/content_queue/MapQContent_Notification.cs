namespace Marrowick.Game;

/// <summary>A message in the banner over the game.</summary>
/// <param name="duration">Seconds in which nothing else is shown.</param>
[Unbuilt("quests")]
public sealed class MapQContent_Notification(string message, string deepLink, float duration)
    : MapQContent_Unseen(ContentType.Notification)
{
    public string Message { get; } = message;

    public string DeepLink { get; } = deepLink;

    public float Duration { get; } = duration;
}
