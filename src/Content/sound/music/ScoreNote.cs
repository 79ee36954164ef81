namespace Marrowick.Content;

/// <summary>Note, chord or drum hit in a score.</summary>
/// <param name="Bar">Starts at 1.</param>
/// <param name="Start">Eighths from the start of the bar.</param>
/// <param name="Length">Eighths.</param>
/// <param name="Pitches">Names of notes, or the letter of a drum.</param>
/// <param name="Accent">0 to 9.</param>
internal sealed record ScoreNote(int Bar, int Start, int Length, string[] Pitches, int Accent);
