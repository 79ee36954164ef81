namespace Marrowick.Engine;

/// <summary>All tweens that run.</summary>
public sealed class Tweens
{
    private readonly Clock m_Clock;
    private readonly List<Tween> m_Tweens = [];

    internal Tweens(Clock clock) => m_Clock = clock;

    /// <summary>Shakes use a chance of their own, so that the game's row of numbers stays as it is.</summary>
    internal RandomSource Random { get; } = new();

    /// <summary>The last one of each target and kind that has not come to its end.</summary>
    internal List<Shake> Shakes { get; } = [];

    /// <summary>Stops all of that name where they are.</summary>
    public void Kill(object name)
    {
        foreach (var tween in m_Tweens)
        {
            if (name.Equals(tween.Name))
                tween.Kill();
        }
    }

    /// <summary>Whether one of that name exists.</summary>
    public bool Has(object name) => m_Tweens.Exists(tween => tween.IsAlive && name.Equals(tween.Name));

    internal void Add(Tween tween) => m_Tweens.Add(tween);

    internal void Run()
    {
        // Those that begin meanwhile wait for the next frame.
        var count = m_Tweens.Count;
        for (var i = 0; i < count; i++)
        {
            var tween = m_Tweens[i];
            if (tween.IsInSequence)
                continue;
            try
            {
                tween.Advance(m_Clock);
            }
            catch (Exception fault)
            {
                Log.Error("A tween failed and ends", fault);
                tween.Kill();
            }
        }
        m_Tweens.RemoveAll(static tween => !tween.IsAlive || tween.IsInSequence);
    }
}
