namespace Marrowick.Engine;

/// <summary>What is to end with the frame, or after a while.</summary>
internal sealed class Destroys(Clock clock)
{
    private readonly List<(EngineObject Target, double Due)> m_Timed = [];
    private List<EngineObject> m_Doomed = [];
    private List<EngineObject> m_Dying = [];

    public void Add(SceneObject target)
    {
        if (!target.IsDoomed)
            m_Doomed.Add(target);
        target.IsDoomed = true;
    }

    public void Add(Component target)
    {
        if (!target.IsDoomed)
            m_Doomed.Add(target);
        target.IsDoomed = true;
    }

    public void Add(SceneObject target, float seconds) => m_Timed.Add((target, clock.GameTime + seconds));

    public void Run()
    {
        foreach (var (target, due) in m_Timed)
        {
            if (due <= clock.GameTime + 1e-6 && target is SceneObject { IsGone: false } timed)
                Add(timed);
        }
        m_Timed.RemoveAll(t => t.Target.IsGone || t.Due <= clock.GameTime + 1e-6);

        // What a last hook dooms ends with the next frame.
        (m_Dying, m_Doomed) = (m_Doomed, m_Dying);
        foreach (var target in m_Dying)
        {
            if (target is SceneObject sceneObject)
                sceneObject.DestroyNow();
            else if (target is Component { IsGone: false } component)
                component.DestroyNow();
        }
        m_Dying.Clear();
    }
}
