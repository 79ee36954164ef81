/*
 * Keeps the toggle on its own object and ConsoleLoader.OpensOnException in step: the setting is
 * read when the component is enabled, and written when the toggle changes.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Toggle that opens the log when an exception occurs.</summary>
public sealed class ConsoleExceptionToggle : Component
{
    private Toggle? m_ToggleComponent;

    public void UpdateCheckmark()
    {
        if (m_ToggleComponent != null)
            m_ToggleComponent.IsChecked = ConsoleLoader.OpensOnException;
    }

    public void OnToggleChanged(bool value) => ConsoleLoader.OpensOnException = value;

    protected override void Enabled()
    {
        m_ToggleComponent = GetComponent<Toggle>();
        if (m_ToggleComponent == null)
            return;
        m_ToggleComponent.Changed.Add(OnToggleChanged);
        // Repeated each time it is enabled, so a setting changed in the meantime is shown. If the
        // assignment notifies the listener, it only stores the value just read.
        UpdateCheckmark();
    }

    protected override void Disabled()
    {
        if (m_ToggleComponent != null)
            m_ToggleComponent.Changed.Remove(OnToggleChanged);
    }
}
