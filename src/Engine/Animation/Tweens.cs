namespace Marrowick.Engine;

public sealed class Tweens
{
    private readonly Clock m_Clock;
    private readonly List<Tween> m_Tweens = [];

    internal Tweens(Clock clock) => m_Clock = clock;

    /// <summary>Separate generator for shakes, so that they do not affect the game's random numbers.</summary>
    internal RandomSource Random { get; } = new();

    /// <summary>Shakes that may have left their targets away from their rest values.</summary>
    internal List<Shake> Shakes { get; } = [];

    /// <summary>
    /// Stops all tweens with this name at their current values. Tweens in a sequence are found by the sequence's name.
    /// </summary>
    public void Kill(object name) => FindAll(name).ForEach(static tween => tween.Kill());

    public bool Has(object name) => FindAll(name).Count > 0;

    internal void Add(Tween tween) => m_Tweens.Add(tween);

    internal void Run()
    {
        // Tweens that are created meanwhile start in the next frame.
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
