/*
 * Switches a fixed list of objects off and on again without waking those that were inactive to
 * begin with. The first enable, or the first write to Applying, records the state of each root in
 * a history parallel to m_Roots. SetMayBeActive then combines that record with the wanted state
 * and updates the toggle. The record must be taken before anything is switched, so InitializeOnce
 * has to come first.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Deactivates a group of objects. Later reactivates only those that were active before.</summary>
public sealed class RootActivator : Component
{
    [Authored] internal SceneObject?[] m_Roots = [];
    [Authored] internal bool m_RootsMayBeActive = true;

    /// <summary>Toggle that shows and changes whether the objects may be active.</summary>
    [Authored] internal Toggle? m_RootsMayBeActiveToggle;

    private ActiveHistory?[]? m_RootHistories;
    private bool m_Initialized;

    public delegate List<SceneObject> GetDynamicRootsDelegate();

    /// <summary>Provides additional objects, which this component does not switch itself.</summary>
    public event GetDynamicRootsDelegate? getDynamicRootsDelegate;

    /// <summary>
    /// A new list on each read, which may contain nulls from m_Roots. Handlers are called one by
    /// one because invoking the event directly would return only the last one's list.
    /// </summary>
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
            // Without histories, SetMayBeActive would switch no root and change just the flag and
            // the toggle.
            InitializeOnce();
            SetMayBeActive(value);
        }
    }

    /// <summary>Keeps existing entries and adds the current state of new objects.</summary>
    public static void ResizeHistories(SceneObject?[] roots, ref ActiveHistory?[]? histories)
    {
        var known = histories?.Length ?? 0;
        Array.Resize(ref histories, roots.Length);
        // Starts after the known entries: with 2 histories and 3 roots, only index 2 is recorded.
        // A null root keeps a null history, which SetMayBeActive skips.
        for (var i = known; i < roots.Length; i++)
        {
            if (roots[i] is var root && root != null)
                histories[i] = new ActiveHistory(root);
        }
    }

    public void SetMayBeActive(bool mayBeActive)
    {
        m_RootsMayBeActive = mayBeActive;
        // Zip pairs by index and stops at the shorter sequence. A root recorded as inactive stays
        // off even when mayBeActive is true.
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
        // Not a no-op: the setter records the histories and applies the authored value to the
        // roots.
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
        /// <summary>
        /// Read once at construction, so later switching does not alter it.
        /// </summary>
        public bool ActiveBefore { get; } = root.IsActive;
    }
}
