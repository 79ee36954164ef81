/*
 * Passes the message to the notification banner, then keeps itself active for Duration seconds of
 * server time, counted from Consume.
 */
namespace Marrowick.Game;

/// <summary>Shows a message in the notification banner.</summary>
/// <param name="duration">Seconds in which no other popup is shown.</param>
public sealed class MapQContent_Notification(string message, string deepLink, float duration) : IContent
{
    private DateTime m_ConsumeTime;

    public ContentType Type => ContentType.Notification;

    public string Message { get; } = message;

    public string DeepLink { get; } = deepLink;

    public float Duration { get; } = duration;

    private static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

    public bool CanConsume() => MapContentQueueDefaultChecks.CanShowNewContent();

    public bool Consume()
    {
        NotificationManager.Instance.ShowMessageInToaster(Message, DeepLink);
        m_ConsumeTime = Now;
        return true;
    }

    /// <summary>
    /// A duration of 0 or less ends at once. With 5, a message shown at 12:00:00 is active until
    /// just before 12:00:05.
    /// </summary>
    public bool IsActive() => Duration > 0 && Now < m_ConsumeTime.AddSeconds(Duration);
}
