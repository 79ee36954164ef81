namespace Marrowick.Engine;

/// <summary>What was played of an event before, so that rows climb and no take comes twice in a row.</summary>
internal sealed class SoundHistory(SoundEvent sound)
{
    private readonly int[] m_LastTakes = [.. sound.Layers.Select(_ => -1)];
    private double m_LastStart = double.NegativeInfinity;

    /// <summary>How many starts of this row came before the present one.</summary>
    private int m_Step;

    /// <summary>In dB, for all layers.</summary>
    public float Volume
    {
        get
        {
            var climbs = sound.RowClimbs && sound.Layers.Exists(layer => m_Step < layer.Takes.Count);
            return m_Step > 0 && !climbs ? sound.RowVolume : 0;
        }
    }

    /// <param name="now">Seconds.</param>
    public void Begin(double now)
    {
        m_Step = now - m_LastStart < sound.RowTime ? m_Step + 1 : 0;
        m_LastStart = now;
    }

    /// <summary>Null for a layer that has none.</summary>
    /// <param name="wanted">The number of the take, where a parameter tells it.</param>
    public SoundTake? ChooseTake(int layer, float? wanted, RandomSource random)
    {
        var takes = sound.Layers[layer].Takes;
        if (takes.Count == 0)
            return null;
        ref var last = ref m_LastTakes[layer];
        if (wanted is { } number)
            last = (int)Math.Clamp(number, 0, takes.Count - 1);
        else if (sound.RowClimbs)
            last = Math.Min(m_Step, takes.Count - 1);
        else if (last < 0)
            last = random.Range(0, takes.Count);
        else
            last = (last + random.Range(1, takes.Count)) % takes.Count;
        return takes[last];
    }
}
