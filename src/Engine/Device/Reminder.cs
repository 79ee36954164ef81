namespace Marrowick.Engine;

/// <param name="Time">In UTC, so that no change of summer time moves it.</param>
/// <param name="Interval">Null for one that comes once.</param>
/// <param name="Data">What its sender wants back.</param>
public sealed record Reminder(int Id, string Title, string Text, DateTime Time, TimeSpan? Interval, string Data);
