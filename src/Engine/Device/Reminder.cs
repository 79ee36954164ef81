namespace Marrowick.Engine;

/// <param name="Time">In UTC, so that daylight saving time does not change it.</param>
/// <param name="Interval">Null for a single notification.</param>
/// <param name="Data">Passed back to the sender.</param>
public sealed record Reminder(int Id, string Title, string Text, DateTime Time, TimeSpan? Interval, string Data);
