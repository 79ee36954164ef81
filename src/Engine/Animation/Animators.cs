/*
 * Advances the animators that are switched on, in the order they were added, each through
 * Guard.Run.
 */
namespace Marrowick.Engine;

/// <summary>The animators at work, in the order in which they began.</summary>
internal sealed class Animators
{
    private readonly List<Animator> m_Animators = [];
    private readonly List<Animator> m_Snapshot = [];

    public void Add(Animator animator) => m_Animators.Add(animator);

    public void Remove(Animator animator) => m_Animators.Remove(animator);

    public void Run()
    {
        // Advance may add or remove animators, which would break a foreach over m_Animators
        // itself.
        m_Snapshot.Clear();
        m_Snapshot.AddRange(m_Animators);
        foreach (var animator in m_Snapshot)
        {
            if (animator.IsOn)
                Guard.Run(animator, static a => a.Advance());
        }
    }
}
