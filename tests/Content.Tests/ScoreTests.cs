namespace Marrowick.Content.Tests;

public sealed class ScoreTests
{
    private static readonly Dictionary<string, (string Lowest, string Highest)> s_Ranges = new()
    {
        ["pluck"] = ("D3", "E6"), ["bass"] = ("E1", "G3"), ["marimba"] = ("C3", "E6"), ["glock"] = ("F5", "C8"),
        ["reed"] = ("E3", "E6"), ["whistle"] = ("A4", "G6"),
    };

    /// <summary>Semitones above the root.</summary>
    private static readonly Dictionary<string, int[]> s_Chords = new()
    {
        [""] = [0, 4, 7], ["7"] = [0, 4, 7, 10], ["m"] = [0, 3, 7], ["m7"] = [0, 3, 7, 10], ["m6"] = [0, 3, 7, 9],
        ["dim"] = [0, 3, 6, 9], ["7sus"] = [0, 5, 7, 10], ["add9"] = [0, 2, 4, 7],
    };

    [Theory]
    [InlineData("town")]
    [InlineData("diner")]
    [InlineData("landing")]
    [InlineData("win")]
    [InlineData("lose")]
    public void A_score_keeps_to_its_instruments_and_its_harmony(string name)
    {
        var score = Score.Load(Path.Combine(AppContext.BaseDirectory, "data", "scores", name + ".txt"));
        var parts = score.Parts.Where(part => !part.IsDrums).ToArray();
        Assert.Empty(parts.SelectMany(part => part.Notes.SelectMany(note => FaultsOf(score, part, note))));
        Assert.Empty(parts.SelectMany(part => part.Notes).GroupBy(note => note.Bar).SelectMany(FindRubs));
    }

    private static IEnumerable<string> FaultsOf(Score score, ScorePart part, ScoreNote note)
    {
        var place = $"{part.Name}, bar {note.Bar}, eighth {note.Start}: {string.Join('+', note.Pitches)}";
        var numbers = note.Pitches.Select(Pitch.NumberOf).ToArray();
        var (lowest, highest) = s_Ranges[part.Instrument];
        if (numbers.Min() < Pitch.NumberOf(lowest) || numbers.Max() > Pitch.NumberOf(highest))
            yield return $"{place} is out of reach.";

        var chords = score.Chords[(note.Bar - 1) % score.Chords.Length];
        var chord = chords[note.Start * chords.Length / score.BarLength];
        // A short note may pass by, and one may lead to its neighbour.
        var next = part.Notes.SkipWhile(other => other != note).Skip(1).FirstOrDefault();
        var leads = next is not null && Pitch.NumberOf(next.Pitches[0]) - numbers[0] == 1;
        if (note.Start % score.BeatLength == 0 && note.Length > 1 && !leads && !numbers.All(number => IsIn(chord, number)))
            yield return $"{place} is not in {chord}.";
    }

    /// <summary>Neighbours on the piano that sound together for a quarter or longer.</summary>
    private static IEnumerable<string> FindRubs(IEnumerable<ScoreNote> bar) =>
        from one in bar
        from other in bar
        where Math.Min(one.Start + one.Length, other.Start + other.Length) - Math.Max(one.Start, other.Start) >= 2
        from low in one.Pitches
        from high in other.Pitches
        where Pitch.NumberOf(high) - Pitch.NumberOf(low) == 1
        select $"Bar {one.Bar}: {low} rubs against {high}.";

    private static bool IsIn(string chord, int number)
    {
        var parts = chord.Split('/');
        var nameLength = parts[0].Length > 1 && parts[0][1] is '#' or 'b' ? 2 : 1;
        var root = Pitch.NumberOf(parts[0][..nameLength] + "4");
        return s_Chords[parts[0][nameLength..]].Contains((number - root + 120) % 12);
    }
}
