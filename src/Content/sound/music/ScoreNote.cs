namespace Marrowick.Content;

/// <summary>A note, a chord or a stroke in a score.</summary>
/// <param name="Bar">From 1 on.</param>
/// <param name="Start">Eighths from the start of the bar.</param>
/// <param name="Length">Eighths.</param>
/// <param name="Pitches">Names of notes, or the letter of a drum.</param>
/// <param name="Accent">0 to 9.</param>
internal sealed record ScoreNote(int Bar, int Start, int Length, string[] Pitches, int Accent);
