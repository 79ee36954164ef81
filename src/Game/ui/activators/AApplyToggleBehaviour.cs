using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>An effect that is on or off. A toggle may show that and change it.</summary>
public abstract class AApplyToggleBehaviour : Component
{
    [Authored] internal bool m_Applying;
    [Authored] internal Toggle? m_ApplyingToggle;
    private bool m_Initialized;

    public bool Applying
    {
        get => m_Applying;
        set => Apply(value);
    }

    /// <summary>Also when nothing changes.</summary>
    public void Apply(bool applying)
    {
        m_Applying = applying;
        OnApply(applying);
        if (m_ApplyingToggle != null)
            m_ApplyingToggle.IsChecked = applying;
    }

    public void SetApplying(bool applying)
    {
        if (m_Applying != applying)
            Apply(applying);
    }

    protected virtual void InitializeOnce()
    {
        if (m_Initialized)
            return;
        m_Initialized = true;
        Initialize();
    }

    /// <summary>Before the effect is first applied.</summary>
    protected virtual void Initialize() { }

    protected virtual void AddListener()
    {
        if (m_ApplyingToggle != null)
            m_ApplyingToggle.Changed.Add(SetApplying);
    }

    protected virtual void RemoveListener()
    {
        if (m_ApplyingToggle != null)
            m_ApplyingToggle.Changed.Remove(SetApplying);
    }

    protected abstract void OnApply(bool applying);

    protected override void Enabled()
    {
        InitializeOnce();
        Apply(m_Applying);
        AddListener();
    }

    protected override void Disabled() => RemoveListener();
}
