namespace Marrowick.Game;

/// <param name="FireTime">In UTC, so that no change of summer time moves it.</param>
/// <param name="Interval">Null for one that comes once.</param>
/// <param name="IntentData">What its sender wants back, as text.</param>
internal sealed record ScheduledNotification(
    int Id, string Title, string Body, DateTime FireTime, TimeSpan? Interval, string IntentData);
