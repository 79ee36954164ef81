/*
 * Parses the text of a score and converts its bars and eighths to samples. Read hands the lines in
 * order to ReadLine: lines before the first part are gathered in m_Head, the first part line makes
 * ReadHead interpret them, and later lines are bars of the latest part. The order matters, because
 * ReadBar needs the meter and bar count from the header and adds notes to the last entry of Parts.
 * MusicRenderer then takes the notes and asks PlaceOf for their positions.
 */
using System.Globalization;

namespace Marrowick.Content;

/// <summary>Piece of music as written in its file: a header, then the parts with their bars.</summary>
internal sealed class Score
{
    private readonly Dictionary<string, string> m_Head = [];

    private Score(string name, string text) => (Name, Text) = (name, text);

    public string Name { get; }

    /// <summary>Source text of the file.</summary>
    public string Text { get; }

    public List<ScorePart> Parts { get; } = [];

    /// <summary>Eighths in a bar.</summary>
    public int BarLength { get; private set; }

    /// <summary>Eighths in a beat.</summary>
    public int BeatLength { get; private set; }

    public int BarCount { get; private set; }

    public bool Loops { get; private set; }

    /// <summary>Samples in an eighth.</summary>
    public int Eighth { get; private set; }

    /// <summary>Start of the second eighth within its beat, from 0 to 1.</summary>
    public double Swing { get; private set; } = 0.5;

    /// <summary>Samples from the first bar to the end of the last.</summary>
    public int Length => BarCount * BarLength * Eighth;

    /// <summary>Markers that are reported to the game at these bars.</summary>
    public (string Name, int Bar)[] Markers { get; private set; } = [];

    /// <summary>Chords of each bar, one or two.</summary>
    public string[][] Chords { get; private set; } = [];

    /// <summary>Ordered by their first part.</summary>
    public string[] Layers => [.. Parts.Select(part => part.Layer).Distinct()];

    public static Score Load(string file) =>
        Read(Path.GetFileNameWithoutExtension(file), File.ReadAllText(file));

    public static Score Read(string name, string text)
    {
        var score = new Score(name, text);
        var lines = text.Split('\n');
        var bars = new Dictionary<int, string>();
        for (var i = 0; i < lines.Length; i++)
        {
            try
            {
                score.ReadLine(lines[i], bars);
            }
            catch (Exception fault) when (fault is FormatException or KeyNotFoundException)
            {
                // The number is that of the line being read. A missing header entry is therefore
                // reported at the first part line, where the header is interpreted.
                throw new InvalidDataException($"{name}, line {i + 1}: {fault.Message}", fault);
            }
        }
        return score;
    }

    /// <summary>First sample of an eighth, from the start of the piece.</summary>
    public int PlaceOf(int bar, int eighth)
    {
        // Bars count from 1 and eighths from 0; an eighth may lie past the bar, as the end of a
        // note can. Swing moves the odd places: with 0.6 and 1000 samples per eighth they come 200
        // samples late. Bars have 6 or 8 eighths, so the odd places are the same in each bar.
        var whole = (bar - 1) * BarLength + eighth;
        return whole * Eighth + (whole % 2 == 1 ? (int)Math.Round((2 * Swing - 1) * Eighth) : 0);
    }

    private void ReadLine(string line, Dictionary<int, string> bars)
    {
        if (line == "")
            return;
        if (line.StartsWith("part ", StringComparison.Ordinal))
        {
            if (Parts.Count == 0)
                ReadHead();
            // A reference such as =1 means a bar of the same part.
            bars.Clear();
            Parts.Add(ReadPart(line.Split(' ')));
        }
        else if (Parts.Count == 0)
        {
            var cut = line.IndexOf(' ');
            m_Head.Add(line[..cut], line[(cut + 1)..]);
        }
        else
        {
            ReadBars(line, bars);
        }
    }

    private void ReadHead()
    {
        (BarLength, BeatLength) = m_Head["meter"] switch
        {
            "4/4" => (8, 2),
            "3/4" => (6, 2),
            "6/8" => (6, 3),
            var other => throw new FormatException($"Nobody here plays {other}."),
        };
        Eighth = int.Parse(m_Head["unit"].Split(' ')[0], CultureInfo.InvariantCulture);
        BarCount = int.Parse(m_Head["bars"].Split(' ')[0], CultureInfo.InvariantCulture);
        Loops = m_Head["bars"].EndsWith(" loop", StringComparison.Ordinal);
        // Spaces separate the bars and | the chords within one: "C F|G" is C for bar 1, then F and
        // G for bar 2.
        Chords = [.. m_Head["chords"].Split(' ').Select(bar => bar.Split('|'))];
        if (m_Head.TryGetValue("markers", out var markers))
            Markers = [.. markers.Split(' ').Select(marker => marker.Split('@'))
                .Select(words => (words[0], int.Parse(words[1], CultureInfo.InvariantCulture)))];
        if (m_Head.TryGetValue("swing", out var swing))
            Swing = double.Parse(swing, CultureInfo.InvariantCulture);
    }

    private static ScorePart ReadPart(string[] words)
    {
        // The words after the instrument are pairs such as gain=-3. Number requires gain, pan and
        // send, while parts that name no layer share the layer "".
        var facts = words[3..].Select(word => word.Split('=')).ToDictionary(pair => pair[0], pair => pair[1]);
        if (words[2] != ScorePart.Drums && !Instruments.All.ContainsKey(words[2]))
            throw new FormatException($"Nobody plays the {words[2]}.");
        return new ScorePart(words[1], words[2], Number("gain"), Number("pan"), Number("send"),
            facts.GetValueOrDefault("layer", ""));

        double Number(string fact) => double.Parse(facts[fact], CultureInfo.InvariantCulture);
    }

    private void ReadBars(string line, Dictionary<int, string> bars)
    {
        var cut = line.IndexOf(": ", StringComparison.Ordinal);
        if (cut < 0)
            throw new FormatException("This is no bar.");
        var numbers = line[..cut].Split('-').Select(int.Parse).ToArray();
        var notes = line[(cut + 2)..];
        // =1 repeats the notes of bar 1, which must come earlier in the part. The dictionary holds
        // the resolved text, so a repeated bar can itself be repeated.
        if (notes[0] == '=')
            notes = bars[int.Parse(notes[1..], CultureInfo.InvariantCulture)];
        for (var bar = numbers[0]; bar <= numbers[^1]; bar++)
        {
            bars.Add(bar, notes);
            ReadBar(bar, notes.Split(' '));
        }
    }

    private void ReadBar(int bar, string[] notes)
    {
        var start = 0;
        foreach (var note in notes)
        {
            // C4+E4/2!7 gives two pitches, a length of 2 eighths and accent 7. A rest, as in -/2,
            // only moves start on.
            var parts = note.Split('/', '!');
            var length = int.Parse(parts[1], CultureInfo.InvariantCulture);
            if (parts[0] != "-")
            {
                // Without a written accent the first eighth of the bar gets 7, other beats 6 and
                // the rest 5; in 4/4 that is 7 5 6 5 6 5 6 5.
                var accent = parts.Length > 2
                    ? int.Parse(parts[2], CultureInfo.InvariantCulture)
                    : start == 0 ? 7 : start % BeatLength == 0 ? 6 : 5;
                var pitches = parts[0].Split('+');
                Array.ForEach(pitches, Check);
                Parts[^1].Notes.Add(new ScoreNote(bar, start, length, pitches, accent));
            }
            start += length;
        }
        if (start != BarLength || bar > BarCount)
            throw new FormatException($"Bar {bar} has {start} eighths of {BarLength}.");
    }

    private void Check(string pitch)
    {
        // NumberOf is called only for the exception it throws on a bad name. Drums are checked by
        // their first letter, the one that MusicRenderer plays.
        if (!Parts[^1].IsDrums)
            Pitch.NumberOf(pitch);
        else if (!Instruments.Drums.ContainsKey(pitch[0]))
            throw new FormatException($"There is no drum {pitch}.");
    }
}
