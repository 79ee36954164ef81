/*
 * Keeps a checked flag and shows it by activating one of two state objects. Created connects the
 * button on each object to OnCheckboxPressed, so a press on whichever is shown flips the flag
 * through SetChecked and then posts an event.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Checkbox that shows its state and reports presses.</summary>
public sealed class UICheckbox : Component
{
    [Authored] internal SceneObject m_CheckedState;
    [Authored] internal SceneObject m_UncheckedState;
    [Authored] private bool m_IsChecked;

    public bool IsChecked() => m_IsChecked;

    /// <summary>Does not raise an event.</summary>
    public void SetChecked(bool value)
    {
        m_IsChecked = value;
        m_CheckedState.IsActive = value;
        m_UncheckedState.IsActive = !value;
    }

    public void OnCheckboxPressed()
    {
        SetChecked(!m_IsChecked);
        // Posted after the flip, so IsChecked already gives observers the new value.
        UICheckboxPressedEvent.Post(this);
    }

    protected override void Created()
    {
        Listen(m_CheckedState);
        Listen(m_UncheckedState);
    }

    private void Listen(SceneObject state)
    {
        var button = state.GetComponent<Button>();
        if (button != null)
            button.Clicked.Add(OnCheckboxPressed);
    }
}
