/*
 * Parses the effect lists of all features into objects that the renderer and the banks use. Each
 * effect takes three lines: name, level and options; then its parts; then its events. Lines that
 * begin with "as " add events to an effect that may stand in any file, so LoadAll reads all
 * effects before it handles them. The options decide how many takes there are and in which order,
 * and Shifts and TakesOf must agree on that order.
 */
namespace Marrowick.Content;

/// <summary>Sound effect as written in the list.</summary>
internal sealed class Effect
{
    /// <summary>Prefix of a line with more events for an effect.</summary>
    private const string More = "as ";

    public required string Name { get; init; }

    /// <summary>File with the list that contains the effect.</summary>
    public required string File { get; init; }

    /// <summary>Source text from which the sound is made.</summary>
    public required string Text { get; init; }

    /// <summary>LUFS of its loudest 50 ms.</summary>
    public required double Level { get; init; }

    public required EffectPart[] Parts { get; init; }

    /// <summary>Events that play the effect.</summary>
    public required string[] Events { get; set; }

    /// <summary>
    /// An option without "=" gets its own name as its value, because the only word is both first
    /// and last. Flags such as "loops" are therefore tested by key; Option would fail to parse them
    /// as numbers.
    /// </summary>
    public required IReadOnlyDictionary<string, string> Options { get; init; }

    public bool Loops => Options.ContainsKey("loops");

    /// <summary>Whether successive takes rise in pitch, instead of being chosen at random.</summary>
    public bool Climbs => Options.ContainsKey("steps");

    /// <summary>Semitones for each take.</summary>
    public double[] Shifts =>
        Speakers.Length > 0
            ? [.. Speakers.SelectMany(speaker => Enumerable.Repeat(speaker.Shift, TakeCount))]
        : Options.TryGetValue("steps", out var shifts) || Options.TryGetValue("voices", out shifts)
            ? [.. shifts.Split(',').Select(EffectPart.Number)]
        : new double[TakeCount];

    /// <summary>Speakers with events of their own, and their pitch in semitones.</summary>
    private (string Name, double Shift)[] Speakers => Options.TryGetValue("speakers", out var speakers)
        ? [.. speakers.Split(',').Select(speaker => speaker.Split(':'))
            .Select(words => (words[0], EffectPart.Number(words[1])))]
        : [];

    /// <summary>
    /// Counts takes for each speaker if there are speakers. With "steps" or "voices" and no
    /// speakers, the length of that list decides instead.
    /// </summary>
    private int TakeCount => (int)Option("takes", 1);

    public double Option(string name, double otherwise = 0) =>
        Options.TryGetValue(name, out var value) ? EffectPart.Number(value) : otherwise;

    /// <summary>Takes that an event plays.</summary>
    public Range TakesOf(string path)
    {
        // Takes lie speaker by speaker, as in Shifts: with "takes=3", the second speaker has the
        // takes 3..6. A path that ends in no speaker's name plays all of them.
        var speaker = Array.FindIndex(Speakers, speaker => path.EndsWith($"/{speaker.Name}", StringComparison.Ordinal));
        return speaker < 0 ? Range.All : (speaker * TakeCount)..((speaker + 1) * TakeCount);
    }

    /// <summary>Loads the effects of all features.</summary>
    public static Effect[] LoadAll(ProjectFiles files)
    {
        // Splitting off the "as " lines first lets them stand anywhere without disturbing the
        // groups of three. It also means that no effect can be named "as".
        var lines = files.Find("/effects.txt")
            .SelectMany(file => files.ReadLines(file).Select(line => (Line: line, File: file)))
            .ToLookup(one => one.Line.StartsWith(More, StringComparison.Ordinal));
        // Lines are grouped by file before they are chunked, so that an incomplete effect at the
        // end of one file cannot take lines from the next. Its missing line is reported by Read.
        Effect[] effects =
        [
            .. lines[false].GroupBy(one => one.File, one => one.Line)
                .SelectMany(group => group.Chunk(3).Select(effect => Read(effect, group.Key))),
        ];
        CheckTwice(effects.Select(effect => (effect.Name, effect.File)));

        // The list is filled now, before effect.Events grows below; a lazy query would see the
        // added paths a second time and report them as duplicates.
        var events = effects.SelectMany(effect => effect.Events.Select(path => (path, effect.File))).ToList();
        foreach (var (line, file) in lines[true])
        {
            var words = line[More.Length..].Split(' ');
            var effect = Array.Find(effects, effect => effect.Name == words[0])
                ?? throw new InvalidDataException($"{file}: There is no effect {words[0]}.");
            var more = Array.ConvertAll(words[1..], PathOf);
            events.AddRange(more.Select(path => (path, file)));
            effect.Events = [.. effect.Events, .. more];
        }
        // Only now are the paths from both kinds of lines known, so one that two effects claim is
        // found wherever it stands.
        CheckTwice(events);
        return effects;
    }

    private static void CheckTwice(IEnumerable<(string Name, string File)> all)
    {
        var known = new Dictionary<string, string>();
        foreach (var (name, file) in all)
        {
            if (!known.TryAdd(name, file))
                throw new InvalidDataException($"The effect {name} stands in {known[name]} and in {file}.");
        }
    }

    /// <summary>
    /// SoundPlan.BankOf looks at the two words after "sfx", so a name needs a folder, as in
    /// "map/surf".
    /// </summary>
    private static string PathOf(string name) => "event:/sfx/" + name;

    private static Effect Read(string[] lines, string file)
    {
        try
        {
            var head = lines[0].Split(' ');
            // Text leaves out the third line. It is part of the cache key, so a change of events
            // alone does not render the sound again.
            var effect = new Effect
            {
                Name = head[0],
                File = file,
                Text = $"{lines[0]}\n{lines[1]}",
                Level = EffectPart.Number(head[1]),
                Options = head[2..].Select(option => option.Split('=')).ToDictionary(pair => pair[0], pair => pair[^1]),
                Parts = [.. lines[1].Split("; ").Select(EffectPart.Read)],
                Events = Array.ConvertAll(lines[2].Split(' '), PathOf),
            };
            // Each path is multiplied by the speakers: "a b" with the speakers x and y becomes
            // a/x, a/y, b/x and b/y. Paths from "as " lines are added later and stay as written.
            if (effect.Speakers.Length > 0)
                effect.Events = [.. from path in effect.Events
                                    from speaker in effect.Speakers
                                    select $"{path}/{speaker.Name}"];
            return effect;
        }
        catch (Exception fault) when (fault is FormatException or IndexOutOfRangeException)
        {
            throw new InvalidDataException($"{file}: The effect \"{lines[0]}\" cannot be read: {fault.Message}", fault);
        }
    }
}
