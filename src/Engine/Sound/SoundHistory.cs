namespace Marrowick.Engine;

/// <summary>What was played in a row before, so that steps climb and no take comes twice running.</summary>
internal sealed class SoundHistory
{
    /// <summary>Of one row no more than so many begin in half a second: nobody could tell them apart.</summary>
    private const int Most = 6;
    private const double Crowded = 0.5;

    /// <summary>The latest, oldest first.</summary>
    private readonly Queue<double> m_Starts = new(Most);

    /// <summary>By the number of their layer.</summary>
    private readonly Dictionary<int, int> m_LastTakes = [];
    private double m_LastStart = double.NegativeInfinity;

    /// <summary>How many starts of this row came before the present one.</summary>
    private int m_Step;

    /// <summary>False for one too many, which is not to be heard.</summary>
    /// <param name="now">Seconds.</param>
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

    /// <summary>In dB, for all layers.</summary>
    public float VolumeOf(SoundEvent sound)
    {
        var climbs = sound.RowClimbs && sound.Layers.Exists(layer => m_Step < layer.Takes.Count);
        return m_Step > 0 && !climbs ? sound.RowVolume : 0;
    }

    /// <summary>Null for a layer that has none.</summary>
    /// <param name="wanted">The number of the take, where a parameter tells it.</param>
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
        else if (m_LastTakes.TryGetValue(layer, out var last))
            next = (last + random.Range(1, takes.Count)) % takes.Count;
        else
            next = random.Range(0, takes.Count);
        m_LastTakes[layer] = next;
        return takes[next];
    }
}
