namespace Marrowick.Engine;

/// <summary>All tweens that run.</summary>
public sealed class Tweens
{
    private readonly Clock m_Clock;
    private readonly List<Tween> m_Tweens = [];

    internal Tweens(Clock clock) => m_Clock = clock;

    /// <summary>Shakes use a chance of their own, so that the game's row of numbers stays as it is.</summary>
    internal RandomSource Random { get; } = new();

    /// <summary>Those that may have left their targets away from where these belong.</summary>
    internal List<Shake> Shakes { get; } = [];

    /// <summary>Stops all of that name where they are. Parts of sequences go by their sequence.</summary>
    public void Kill(object name) => FindAll(name).ForEach(static tween => tween.Kill());

    /// <summary>Whether one of that name exists.</summary>
    public bool Has(object name) => FindAll(name).Count > 0;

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

    private List<Tween> FindAll(object name) =>
        m_Tweens.FindAll(tween => tween.IsAlive && !tween.IsInSequence && name.Equals(tween.Name));
}
