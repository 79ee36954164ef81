namespace Marrowick.Engine;

/// <summary>What is to end with the frame, or after a while.</summary>
internal sealed class Destroys(Clock clock)
{
    private readonly List<(SceneObject Target, double Due)> m_Timed = [];
    private readonly List<EngineObject> m_Doomed = [];

    public void Add(EngineObject target)
    {
        if (target.IsDoomed)
            return;
        target.IsDoomed = true;
        m_Doomed.Add(target);
    }

    public void Add(SceneObject target, float seconds) => m_Timed.Add((target, clock.GameTime + seconds));

    /// <summary>In order of request; what a last hook dooms ends in the same pass.</summary>
    public void Run()
    {
        for (var i = 0; i < m_Timed.Count; i++)
        {
            if (!clock.IsDue(m_Timed[i].Due))
                continue;
            m_Timed[i].Target.Destroy();
            m_Timed.RemoveAt(i--);
        }

        for (var i = 0; i < m_Doomed.Count; i++)
        {
            if (m_Doomed[i] is SceneObject sceneObject)
                sceneObject.DestroyNow();
            else
                ((Component)m_Doomed[i]).DestroyNow();
        }
        m_Doomed.Clear();
    }
}
