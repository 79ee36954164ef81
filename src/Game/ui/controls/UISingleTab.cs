using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Tab of a group in which exactly one is selected.</summary>
public sealed class UISingleTab : Component
{
    [Authored] internal SceneObject? m_NormalState;
    [Authored] internal SceneObject? m_SelectedState;

    /// <summary>Page of the tab.</summary>
    [Authored] internal SceneObject? m_SelectedContent;

    /// <summary>Null for the first button on the tab or its descendants.</summary>
    [Authored] internal Button? m_Button;

    private bool m_IsListening;

    public void SetState(bool selected)
    {
        if (m_NormalState == null || m_SelectedState == null)
            return;
        m_NormalState.IsActive = !selected;
        m_SelectedState.IsActive = selected;
        GameObjectUtils.LazySetActive(m_SelectedContent, selected);
    }

    public void SetButtonInteractable(bool interactable)
    {
        if (m_Button != null)
            m_Button.IsInteractable = interactable;
    }

    public void OnTabPressed() => UITabPressedEvent.Post(this);

    protected override void Enabled()
    {
        if (m_Button == null)
            m_Button = SceneObject.FindBelow<Button>(withInactive: true);
        if (m_Button == null || m_IsListening)
            return;
        m_IsListening = true;
        m_Button.Clicked.Add(OnTabPressed);
    }
}
