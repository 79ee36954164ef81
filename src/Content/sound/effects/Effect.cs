namespace Marrowick.Content;

/// <summary>A sound of the game as it stands in the list.</summary>
internal sealed class Effect
{
    public required string Name { get; init; }

    /// <summary>All that makes its sound, as it stands in the list.</summary>
    public required string Text { get; init; }

    /// <summary>LUFS of its loudest 50 ms.</summary>
    public required double Level { get; init; }

    public required EffectPart[] Parts { get; init; }

    public required string[] Events { get; init; }

    public required IReadOnlyDictionary<string, string> Options { get; init; }

    public bool Loops => Options.ContainsKey("loops");

    /// <summary>Takes that follow each other climb; they are not chosen at random.</summary>
    public bool Climbs => Options.ContainsKey("steps");

    /// <summary>Semitones for each take.</summary>
    public double[] Shifts => Options.TryGetValue("steps", out var shifts) || Options.TryGetValue("voices", out shifts)
        ? [.. shifts.Split(',').Select(EffectPart.Number)]
        : new double[(int)Option("takes", 1)];

    public double Option(string name, double otherwise = 0) =>
        Options.TryGetValue(name, out var value) ? EffectPart.Number(value) : otherwise;

    public static Effect[] Load(string file)
    {
        var lines = File.ReadLines(file)
            .Where(line => line != "" && !line.StartsWith('#'));
        Effect[] effects = [.. lines.Chunk(3).Select(Read)];
        var twice = effects.SelectMany(effect => effect.Events).CountBy(path => path)
            .FirstOrDefault(path => path.Value > 1);
        return twice.Key is null ? effects : throw new InvalidDataException($"Two effects are played by {twice.Key}.");
    }

    private static Effect Read(string[] lines)
    {
        try
        {
            var head = lines[0].Split(' ');
            return new Effect
            {
                Name = head[0],
                Text = $"{lines[0]}\n{lines[1]}",
                Level = EffectPart.Number(head[1]),
                Options = head[2..].Select(option => option.Split('=')).ToDictionary(pair => pair[0], pair => pair[^1]),
                Parts = [.. lines[1].Split("; ").Select(EffectPart.Read)],
                Events = [.. lines[2].Split(' ').Select(name => "event:/sfx/" + name)],
            };
        }
        catch (Exception fault) when (fault is FormatException or IndexOutOfRangeException)
        {
            throw new InvalidDataException($"The effect \"{lines[0]}\" cannot be read: {fault.Message}", fault);
        }
    }
}
