namespace Marrowick.Engine;

/// <summary>Recent starts of one series, used to choose the next take and to avoid repeating the last one.</summary>
internal sealed class SoundHistory
{
    /// <summary>Maximum number of starts in half a second.</summary>
    private const int Most = 6;
    private const double Crowded = 0.5;

    /// <summary>Times of the latest starts, oldest first.</summary>
    private readonly Queue<double> m_Starts = new(Most);

    /// <summary>Last take of each layer, by the index of the layer.</summary>
    private readonly Dictionary<int, int> m_LastTakes = [];

    private double m_LastStart = double.NegativeInfinity;

    /// <summary>Number of earlier starts in the current series.</summary>
    private int m_Step;

    /// <summary>Sample that was last played, including loops; null before the first start.</summary>
    public double? Position { private get; set; }

    /// <summary>Returns false when the sound must not be played, because there were too many.</summary>
    /// <param name="now">In seconds.</param>
    public bool TryBegin(SoundEvent sound, double now)
    {
        if (now - m_LastStart < sound.Spacing)
            return false;
        if (m_Starts.Count == Most)
        {
            if (sound.RowTime > 0 && now - m_Starts.Peek() < Crowded)
                return false;
            m_Starts.Dequeue();
        }
        m_Starts.Enqueue(now);
        m_Step = now - m_LastStart < sound.RowTime ? m_Step + 1 : 0;
        m_LastStart = now;
        return true;
    }

    /// <summary>Returns the volume in dB for all layers.</summary>
    public float VolumeOf(SoundEvent sound)
    {
        var climbs = sound.RowClimbs && sound.Layers.Exists(layer => m_Step < layer.Takes.Count);
        return m_Step > 0 && !climbs ? sound.RowVolume : 0;
    }

    /// <summary>Returns null for a layer without takes.</summary>
    /// <param name="wanted">Index of the take, when a parameter selects it.</param>
    public SoundTake? ChooseTake(SoundEvent sound, int layer, float? wanted, RandomSource random)
    {
        var takes = sound.Layers[layer].Takes;
        if (takes.Count == 0)
            return null;
        int next;
        if (wanted is { } number)
            next = (int)Math.Clamp(number, 0, takes.Count - 1);
        else if (sound.RowClimbs)
            next = Math.Min(m_Step, takes.Count - 1);
        else
            next = ChooseOther(takes.Count, m_LastTakes.TryGetValue(layer, out var last) ? last : null, random);
        m_LastTakes[layer] = next;
        return takes[next];
    }

    /// <summary>
    /// Returns the sample at which the sound starts. Music that may start at its markers goes on with the one after the
    /// part at which it was left, so that all parts are heard equally often.
    /// </summary>
    public double ChooseStart(SoundEvent sound, RandomSource random)
    {
        if (!sound.StartsAtMarkers)
            return 0;
        if (Position is { } position)
            return sound.Markers.Min(marker => marker.FindNext(position));
        var first = sound.Markers[random.Range(0, sound.Markers.Count)];
        // In any of the rounds that differ by their pauses.
        var rounds = sound.Layers.Max(static layer => layer.Rounds + layer.RestingRounds);
        return first.Place + random.Range(0, rounds) * (double)first.Interval;
    }

    private static int ChooseOther(int count, int? last, RandomSource random) =>
        last is { } before ? (before + random.Range(1, count)) % count : random.Range(0, count);
}
