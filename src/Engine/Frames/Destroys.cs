namespace Marrowick.Engine;

/// <summary>Objects to be destroyed at the end of the frame or after a delay.</summary>
internal sealed class Destroys(Clock clock)
{
    /// <summary>
    /// Passes in one frame when destroyed objects cause further ones to be destroyed. The rest waits for the next
    /// frame.
    /// </summary>
    private const int LongestChain = 20;

    private readonly List<(SceneObject Target, double Due)> m_Timed = [];
    private List<EngineObject> m_Doomed = [];
    private List<EngineObject> m_Ending = [];

    public void Add(EngineObject target)
    {
        if (target.IsDoomed)
            return;
        target.IsDoomed = true;
        m_Doomed.Add(target);
    }

    public void Add(SceneObject target, float seconds) => m_Timed.Add((target, clock.GameTime + seconds));

    /// <summary>Destroys in order of request, including what is requested by a last hook meanwhile.</summary>
    public void Run()
    {
        for (var i = 0; i < m_Timed.Count; i++)
        {
            if (!clock.IsDue(m_Timed[i].Due))
                continue;
            m_Timed[i].Target.Destroy();
            m_Timed.RemoveAt(i--);
        }

        for (var link = 0; link < LongestChain && m_Doomed.Count > 0; link++)
        {
            (m_Ending, m_Doomed) = (m_Doomed, m_Ending);
            foreach (var target in m_Ending)
            {
                if (target is SceneObject sceneObject)
                    sceneObject.DestroyNow();
                else
                    ((Component)target).DestroyNow();
            }
            m_Ending.Clear();
        }
    }
}
