namespace Marrowick.Engine;

/// <summary>
/// Enabled components, sorted by per-frame hook. Each pass iterates over a snapshot: components that are enabled
/// meanwhile wait for the next pass, disabled ones are skipped.
/// </summary>
internal sealed class Passes
{
    /// <summary>
    /// Rounds of starts that cause further starts in one frame. Beyond that, something creates copies of itself
    /// endlessly.
    /// </summary>
    private const int LongestChain = 20;

    private readonly List<Component> m_Frame = [];
    private readonly List<Component> m_LateFrame = [];
    private readonly List<Component> m_PhysicsStep = [];
    private readonly List<Component> m_Visibility = [];
    private readonly List<Component> m_Snapshot = [];
    private List<Component> m_AwaitStart = [];
    private List<Component> m_Starting = [];

    public void AwaitStart(Component component) => m_AwaitStart.Add(component);

    public void Join(Component component)
    {
        var hooks = component.Hooks;
        if (hooks.HasFrame)
            Insert(m_Frame, component);
        if (hooks.HasLateFrame)
            Insert(m_LateFrame, component);
        if (hooks.HasPhysicsStep)
            Insert(m_PhysicsStep, component);
        if (hooks.HasVisibility)
            Insert(m_Visibility, component);
    }

    public void Leave(Component component)
    {
        if (!component.StartedRan)
            return;
        var hooks = component.Hooks;
        if (hooks.HasFrame)
            Remove(m_Frame, component);
        if (hooks.HasLateFrame)
            Remove(m_LateFrame, component);
        if (hooks.HasPhysicsStep)
            Remove(m_PhysicsStep, component);
        if (!hooks.HasVisibility)
            return;
        Remove(m_Visibility, component);
        Guard.Run(component, static c => c.FollowVisibility());
    }

    /// <summary>Repeats until no component waits: what a start creates is started in the same pass.</summary>
    public void RunStarts()
    {
        for (var link = 0; m_AwaitStart.Count > 0; link++)
        {
            if (link == LongestChain)
            {
                Log.Error(
                    $"{m_AwaitStart[0]} starts others that start others, and so on; the rest waits for the next pass.");
                return;
            }
            (m_Starting, m_AwaitStart) = (m_AwaitStart, m_Starting);
            foreach (var component in m_Starting)
            {
                if (component.IsOn && !component.StartedRan)
                    component.RunStarted();
            }
            m_Starting.Clear();
        }
    }

    public void RunFrames() => Run(m_Frame, static c => c.Frame());

    public void RunLateFrames() => Run(m_LateFrame, static c => c.LateFrame());

    public void RunPhysicsSteps() => Run(m_PhysicsStep, static c => c.PhysicsStep());

    /// <summary>Reports visibility changes, once all objects have their positions for this frame.</summary>
    public void RunVisibility() => Run(m_Visibility, static c => c.FollowVisibility());

    private void Run(List<Component> components, Action<Component> hook)
    {
        m_Snapshot.Clear();
        m_Snapshot.AddRange(components);
        foreach (var component in m_Snapshot)
        {
            if (component.IsOn)
                Guard.Run(component, hook);
        }
    }

    private static void Insert(List<Component> components, Component component)
    {
        var place = components.BinarySearch(component, FrameOrder.Instance);
        if (place < 0)
            components.Insert(~place, component);
    }

    private static void Remove(List<Component> components, Component component)
    {
        var place = components.BinarySearch(component, FrameOrder.Instance);
        if (place >= 0)
            components.RemoveAt(place);
    }

    private sealed class FrameOrder : IComparer<Component>
    {
        public static readonly FrameOrder Instance = new();

        public int Compare(Component? a, Component? b)
        {
            var byClass = a!.Hooks.FrameOrder.CompareTo(b!.Hooks.FrameOrder);
            return byClass != 0 ? byClass : a.Id.CompareTo(b.Id);
        }
    }
}
