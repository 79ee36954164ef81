/*
 * Proofreads the written scores and renders a tiny one to examine its loop. For each score the
 * pitched parts are checked for range, harmony and rubbing semitones, and the melodic lines also
 * for leaps and parallel fifths. The helpers return sentences about what they find, so an empty
 * result means success and a failure says where to look. Positions within a bar are counted in
 * eighths from 0, bars from 1.
 */
namespace Marrowick.Content.Tests;

public sealed class ScoreTests
{
    /// <summary>
    /// Both ends are allowed. A part that is not drums and plays an instrument missing here makes
    /// the lookup throw.
    /// </summary>
    private static readonly Dictionary<string, (string Lowest, string Highest)> s_Ranges = new()
    {
        ["pluck"] = ("D3", "E6"), ["bass"] = ("E1", "G3"), ["marimba"] = ("C3", "E6"), ["glock"] = ("F5", "C8"),
        ["reed"] = ("E3", "E6"), ["whistle"] = ("A4", "G6"), ["mandolin"] = ("G3", "E6"), ["clarinet"] = ("D3", "E6"),
    };

    /// <summary>Parts that are heard as separate melodies. Some double each other on purpose.</summary>
    private static readonly string[] s_Lines = ["tune", "tune2", "tune3", "tune4", "solo", "second", "guide", "pad", "bass"];

    /// <summary>Semitones above the root.</summary>
    private static readonly Dictionary<string, int[]> s_Chords = new()
    {
        [""] = [0, 4, 7], ["7"] = [0, 4, 7, 10], ["m"] = [0, 3, 7], ["m7"] = [0, 3, 7, 10], ["m6"] = [0, 3, 7, 9],
        ["dim"] = [0, 3, 6, 9], ["7sus"] = [0, 5, 7, 10], ["sus"] = [0, 5, 7], ["add9"] = [0, 2, 4, 7],
        ["maj7"] = [0, 4, 7, 11], ["6"] = [0, 4, 7, 9],
    };

    [Theory]
    [InlineData("town")]
    [InlineData("diner")]
    [InlineData("pizzeria")]
    [InlineData("hotel")]
    [InlineData("bakery")]
    [InlineData("van")]
    [InlineData("landing")]
    [InlineData("win")]
    [InlineData("lose")]
    [InlineData("radio")]
    [InlineData("harbour-lights")]
    [InlineData("lantern-nights")]
    public void A_score_keeps_to_its_instruments_and_its_harmony(string name)
    {
        var files = new ProjectFiles(Path.Combine(AppContext.BaseDirectory, "data"));
        // Single insists on exactly one file of that name.
        var score = Score.Load(files.PathOf(files.Find($"/scores/{name}.txt").Single()));
        var parts = score.Parts.Where(part => !part.IsDrums).ToArray();
        Assert.Empty(parts.SelectMany(part => part.Notes.SelectMany(note => FaultsOf(score, part, note))));
        // Notes are grouped by bar across the parts, so rubs between instruments are found as
        // well. A note held over into the next bar is not compared with the notes there.
        Assert.Empty(parts.SelectMany(part => part.Notes).GroupBy(note => note.Bar).SelectMany(FindRubs));

        var lines = parts.Where(part => s_Lines.Contains(part.Name)).ToArray();
        Assert.Empty(lines.SelectMany(FindLeaps));
        // Slicing up to i compares each pair of lines once and no line with itself.
        Assert.Empty(lines.SelectMany((one, i) => lines[..i].SelectMany(other => FindFifths(one, other))));
    }

    [Fact]
    public void A_loop_goes_round_without_a_seam_and_its_layers_are_as_loud_as_music_is()
    {
        var layers = new MusicRenderer(Score.Read("round", """
            meter 6/8
            unit 12600 samples
            bars 2 loop
            chords D
            part tune whistle gain=-4 pan=0 send=-10 layer=tune
            1: A4/6
            2: D5/6
            part figure pluck gain=-7 pan=-0.4 send=-12 layer=bed
            1: D4/3 F#4/3
            2: =1
            part bass bass gain=-2 pan=0.1 send=-24 layer=bed
            1: D3/6
            2: =1
            """)).Render();

        // Two bars of six units with 12,600 samples each make 151,200. Layers of equal length stay
        // together when they repeat.
        Assert.Equal([151_200, 151_200], layers.Select(layer => layer.Length));
        // The layers are added up first, because the level of -20 applies to what is heard
        // together.
        float[][] whole = [Sum(layer => layer.Left), Sum(layer => layer.Right)];
        Assert.Equal(-20, Loudness.OfMusic(whole), 0.1);
        foreach (var side in whole)
        {
            // Puts the end in front of the beginning, as the loop will play them; the seam lies
            // between places 479 and 480.
            float[] around = [.. side[^480..], .. side[..480]];
            // The second difference is small where the wave runs smoothly and large at a jump: 0,
            // 0, 1, 1 gives 1 twice.
            var bends = Enumerable.Range(1, around.Length - 2)
                .Select(i => Math.Abs(around[i - 1] - 2 * around[i] + around[i + 1])).ToArray();
            // These four values belong to places 478 to 481, around the seam. The largest may be
            // at most twice the median of the whole stretch, so the limit follows the sound
            // itself.
            Assert.InRange(bends[477..481].Max(), 0, 2 * bends.Order().ElementAt(bends.Length / 2));
        }

        float[] Sum(Func<Stereo, float[]> side) =>
            [.. side(layers[0]).Zip(side(layers[1]), (one, other) => one + other)];
    }

    private static IEnumerable<string> FaultsOf(Score score, ScorePart part, ScoreNote note)
    {
        var place = $"{part.Name}, bar {note.Bar}, eighth {note.Start}: {string.Join('+', note.Pitches)}";
        var numbers = note.Pitches.Select(Pitch.NumberOf).ToArray();
        var (lowest, highest) = s_Ranges[part.Instrument];
        if (numbers.Min() < Pitch.NumberOf(lowest) || numbers.Max() > Pitch.NumberOf(highest))
            yield return $"{place} is out of reach.";

        // The chords start again when the score is longer than their list: with four bars of
        // chords, bar 5 takes the first.
        var chords = score.Chords[(note.Bar - 1) % score.Chords.Length];
        // The chords of a bar share it evenly. With two chords in six eighths, starts 0 to 2 take
        // the first and 3 to 5 the second.
        var chord = chords[note.Start * chords.Length / score.BarLength];
        // Short passing notes are allowed, and notes that lead to a neighbour.
        var next = part.Notes.SkipWhile(other => other != note).Skip(1).FirstOrDefault();
        // Leading means that the next note begins exactly one semitone higher, as C#4 does to D4.
        // The last note has no next one and cannot lead.
        var leads = next is not null && Pitch.NumberOf(next.Pitches[0]) - numbers[0] == 1;
        // Harmony is demanded just of notes that start on a beat, last longer than an eighth and
        // do not lead on.
        var isHeld = note.Start % score.BeatLength == 0 && note.Length > 1 && !leads;
        if (isHeld && !numbers.All(number => IsIn(chord, number)))
            yield return $"{place} is not in {chord}.";
    }

    /// <summary>Semitones that sound together for a quarter note or longer.</summary>
    private static IEnumerable<string> FindRubs(IEnumerable<ScoreNote> bar) =>
        from one in bar
        from other in bar
        where Math.Min(one.Start + one.Length, other.Start + other.Length) - Math.Max(one.Start, other.Start) >= 2
        from low in one.Pitches
        from high in other.Pitches
        where Pitch.NumberOf(high) - Pitch.NumberOf(low) == 1
        select $"Bar {one.Bar}: {low} rubs against {high}.";

    /// <summary>Intervals of more than an octave, which cannot be sung.</summary>
    private static IEnumerable<string> FindLeaps(ScorePart line) =>
        from step in line.Notes.Zip(line.Notes.Skip(1))
        where Math.Abs(TopOf(step.First) - TopOf(step.Second)) > 12
        select $"{line.Name} leaps into bar {step.Second.Bar}, eighth {step.Second.Start}.";

    /// <summary>Parallel fifths between two parts.</summary>
    private static IEnumerable<string> FindFifths(ScorePart one, ScorePart other)
    {
        // Pairs notes that start at the same moment. Notes without a partner drop out, so two
        // meetings in a row may have others between them.
        var meetings =
            (from high in one.Notes
             join low in other.Notes on (high.Bar, high.Start) equals (low.Bar, low.Start)
             select (high.Bar, High: TopOf(high), Low: TopOf(low))).ToArray();
        // D4 over G3 followed by E4 over A3 is reported; the same fifth struck twice is not, since
        // the upper note has to move.
        return
            from step in meetings.Zip(meetings.Skip(1))
            where step.First.High != step.Second.High && IsFifth(step.First) && IsFifth(step.Second)
            select $"{one.Name} and {other.Name} go in fifths into bar {step.Second.Bar}.";

        // Fifths wider by whole octaves count too, as 19 semitones do, and it does not matter
        // which part is on top.
        static bool IsFifth((int Bar, int High, int Low) meeting) => Math.Abs(meeting.High - meeting.Low) % 12 == 7;
    }

    /// <summary>
    /// The highest note of a chord is taken as the melody.
    /// </summary>
    private static int TopOf(ScoreNote note) => note.Pitches.Max(Pitch.NumberOf);

    private static bool IsIn(string chord, int number)
    {
        // The bass after a slash is ignored: "D7/F#" is checked as "D7".
        var parts = chord.Split('/');
        // An accidental belongs to the root: "Bb7" splits into "Bb" and "7", "Dm7" into "D" and
        // "m7". The length is tested first because "D" has no second character.
        var nameLength = parts[0].Length > 1 && parts[0][1] is '#' or 'b' ? 2 : 1;
        var root = Pitch.NumberOf(parts[0][..nameLength] + "4");
        // Adding 120 keeps the remainder from being negative below the root: A3 lies 5 under D4,
        // and 115 % 12 is 7, the fifth of D. A chord ending missing from s_Chords throws.
        return s_Chords[parts[0][nameLength..]].Contains((number - root + 120) % 12);
    }
}
