using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Switches objects off together. When they may be seen again, those come back that were on at first.</summary>
public sealed class RootActivator : Component
{
    [Authored] internal SceneObject?[] m_Roots = [];
    [Authored] internal bool m_RootsMayBeActive = true;

    /// <summary>Shows whether they may, and changes it.</summary>
    [Authored] internal Toggle? m_RootsMayBeActiveToggle;

    private ActiveHistory?[]? m_RootHistories;
    private bool m_Initialized;

    public delegate List<SceneObject> GetDynamicRootsDelegate();

    /// <summary>Adds to <see cref="Roots"/>; those are never switched here.</summary>
    public event GetDynamicRootsDelegate? getDynamicRootsDelegate;

    public List<SceneObject?> Roots
    {
        get
        {
            List<SceneObject?> roots = [.. m_Roots];
            foreach (var findRoots in Delegate.EnumerateInvocationList(getDynamicRootsDelegate))
                roots.AddRange(findRoots());
            return roots;
        }
    }

    public bool Applying
    {
        get => m_RootsMayBeActive;
        set
        {
            InitializeOnce();
            SetMayBeActive(value);
        }
    }

    /// <summary>Keeps what is remembered, and remembers the objects behind that as they are now.</summary>
    public static void ResizeHistories(SceneObject?[] roots, ref ActiveHistory?[]? histories)
    {
        var known = histories?.Length ?? 0;
        Array.Resize(ref histories, roots.Length);
        for (var i = known; i < roots.Length; i++)
        {
            if (roots[i] is var root && root != null)
                histories[i] = new ActiveHistory(root);
        }
    }

    public void SetMayBeActive(bool mayBeActive)
    {
        m_RootsMayBeActive = mayBeActive;
        foreach (var (root, history) in m_Roots.Zip(m_RootHistories ?? []))
        {
            if (history is not null)
                SceneNodeView.SetActive(root, mayBeActive && history.ActiveBefore);
        }
        if (m_RootsMayBeActiveToggle != null)
            m_RootsMayBeActiveToggle.IsChecked = mayBeActive;
    }

    public void InitializeOnce()
    {
        if (m_Initialized)
            return;
        m_Initialized = true;
        ResizeHistories(m_Roots, ref m_RootHistories);
    }

    protected override void Enabled()
    {
        Applying = m_RootsMayBeActive;
        AddListener();
    }

    protected override void Disabled() => RemoveListener();

    private void AddListener()
    {
        if (m_RootsMayBeActiveToggle != null)
            m_RootsMayBeActiveToggle.Changed.Add(SetMayBeActive);
    }

    private void RemoveListener()
    {
        if (m_RootsMayBeActiveToggle != null)
            m_RootsMayBeActiveToggle.Changed.Remove(SetMayBeActive);
    }

    public sealed class ActiveHistory(SceneObject root)
    {
        public bool ActiveBefore { get; } = root.IsActive;
    }
}
