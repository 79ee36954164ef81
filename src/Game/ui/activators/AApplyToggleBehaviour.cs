/*
 * Holds an on/off state, hands it to the subclass through OnApply and mirrors it in the optional
 * toggle. Enabling runs Initialize the first time, applies the stored state even if it is
 * unchanged, and only then listens to the toggle. Disabling stops the listening but does not call
 * OnApply, so the effect keeps its last state.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Effect that can be on or off, optionally controlled by a toggle.</summary>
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

    /// <summary>Called even when the state does not change.</summary>
    public void Apply(bool applying)
    {
        m_Applying = applying;
        OnApply(applying);
        if (m_ApplyingToggle != null)
            m_ApplyingToggle.IsChecked = applying;
    }

    public void SetApplying(bool applying)
    {
        // Stops an echo: Apply stores the state before it sets IsChecked, so a Changed raised by
        // that arrives here with an equal value and ends.
        if (m_Applying != applying)
            Apply(applying);
    }

    protected virtual void InitializeOnce()
    {
        if (m_Initialized)
            return;
        // Set before the call, so that a nested InitializeOnce returns at once.
        m_Initialized = true;
        Initialize();
    }

    /// <summary>Called before the effect is first applied.</summary>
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
