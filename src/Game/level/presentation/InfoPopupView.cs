using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Info bubble in a list. Its button opens and closes it; a press on anything else closes it.</summary>
public sealed class InfoPopupView : Component
{
    private static readonly int s_OpenState = Animator.HashOf("Open");
    private static readonly int s_CloseState = Animator.HashOf("Close");

    /// <summary>Info bubble.</summary>
    [Authored] internal CanvasTransform m_ScrollAnchor;

    [Authored] internal ScrollView? m_Scroll;
    [Authored] internal Button m_OpenButton;
    [Authored] internal Animator m_Animator;

    private bool m_IsOpen;

    /// <summary>
    /// True while the press that closed the bubble is still on the button, which must not open it again.
    /// </summary>
    private bool m_IsCloseButtonDown;

    public void ToggleOpen()
    {
        if (m_IsOpen)
        {
            Close();
            return;
        }
        if (m_IsCloseButtonDown)
            return;
        m_IsOpen = true;
        ScrollRectUtils.TryTweenParentToAnchor(ref m_Scroll, m_ScrollAnchor, SceneObject);
        BringToFront();
        Play(s_OpenState);
        AudioManager.Instance.PlaySound("event:/sfx/store/store_info_bubble");
    }

    public void Close()
    {
        if (!m_IsOpen)
            return;
        (m_IsOpen, m_IsCloseButtonDown) = (false, true);
        Play(s_CloseState);
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss_1");
    }

    /// <summary>Draws the bubble in front of its siblings and those of its parent.</summary>
    public void BringToFront()
    {
        m_ScrollAnchor.SceneObject.SiblingIndex = int.MaxValue;
        if (m_ScrollAnchor.SceneObject.Parent != null)
            m_ScrollAnchor.SceneObject.Parent.SiblingIndex = int.MaxValue;
    }

    protected override void Enabled()
    {
        m_IsOpen = m_IsCloseButtonDown = false;
        m_OpenButton.Clicked.Add(ToggleOpen);
    }

    protected override void Disabled()
    {
        m_IsOpen = m_IsCloseButtonDown = false;
        m_OpenButton.Clicked.Remove(ToggleOpen);
    }

    protected override void LateFrame()
    {
        var pointer = Runtime.Input.Pointer;
        if (pointer.WentUp)
            m_IsCloseButtonDown = false;
        if (pointer.IsHeld)
            Close();
    }

    private void Play(int state) => m_Animator.Play(state);
}
