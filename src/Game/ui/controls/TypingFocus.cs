using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Lets the player type without pressing the field first: when its window has opened, and again when it has been covered
/// or locked.
/// </summary>
public sealed class TypingFocus : Component
{
    private InputField m_Field = null!;
    private bool m_CouldType;

    protected override void Created() => m_Field = GetComponent<InputField>()!;

    protected override void FocusRegained() => m_CouldType = false;

    protected override void Frame()
    {
        var canType = m_Field.IsInteractable && SceneManager.Instance.TakesTaps(SceneObject.Scene);
        if (canType && !m_CouldType)
        {
            m_Field.StartEdit();
            m_Field.SelectAll();
        }
        m_CouldType = canType;
    }

    protected override void Disabled() => m_CouldType = false;
}
