using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Disables a button during server requests that the player must wait for, and explains why when it is tapped.
/// </summary>
public sealed class DisableButtonWhileRequestInFlight : Component
{
    /// <summary>Text ids. Without both, no explanation is shown.</summary>
    [Authored] internal string m_RequestInFlightTitleKey = "";
    [Authored] internal string m_RequestInFlightMessageKey = "";

    /// <summary>Makes the button grey and non-interactive.</summary>
    [Authored] internal bool m_DisableModifiesButtonInteractible = true;

    /// <summary>Disables the button without changing its look. Only used when it is not made grey.</summary>
    [Authored] internal bool m_DisableModifiesButtonEnable;

    private readonly RequestInFlightHelper m_RequestInFlightHelper = new();
    private Button? m_Button;

    /// <summary>Initial state of the button.</summary>
    private bool m_StartedInteractable = true;

    private bool m_IsHeld;
    private bool m_InteractableStateDirty;

    protected override void Started()
    {
        m_Button = GetComponent<Button>();
        if (m_Button == null)
        {
            DebugUtils.LogError("Button Component not found on DisableButtonWhileRequestInFlight", context: this);
            return;
        }
        if (m_RequestInFlightTitleKey.Length > 0 && m_RequestInFlightMessageKey.Length > 0)
            SceneObject.AddComponent<ClickEntry>().Clicked.Add(OnPointerClick);
        m_RequestInFlightHelper.Init(RequestInFlightStatusChanged);
    }

    protected override void Destroyed() => m_RequestInFlightHelper.Destroy();

    /// <summary>Updates in the next frame, as another request often follows at once.</summary>
    private void RequestInFlightStatusChanged(bool requestInFlight)
    {
        if (m_InteractableStateDirty)
            return;
        m_InteractableStateDirty = true;
        DelayedCallbackExecutor.Instance.Add(() =>
        {
            m_InteractableStateDirty = false;
            Hold(m_RequestInFlightHelper.IsRequestInFlight);
        });
    }

    private void Hold(bool isHeld)
    {
        if (m_Button == null || m_IsHeld == isHeld)
            return;
        m_IsHeld = isHeld;
        if (isHeld)
            m_StartedInteractable = m_Button.IsInteractable;
        if (m_DisableModifiesButtonInteractible)
            m_Button.IsInteractable = !isHeld && m_StartedInteractable;
        else if (m_DisableModifiesButtonEnable)
            m_Button.IsEnabled = !isHeld && m_StartedInteractable;
    }

    private void OnPointerClick(PointerEvent pointer)
    {
        if (m_Button != null && !m_Button.IsInteractable && !TutorialManager.Instance.InTutorialMode)
            SceneUtils.DisplayGenericMessagePopup(
                StringManager.Instance.GetString(m_RequestInFlightTitleKey),
                StringManager.Instance.GetString(m_RequestInFlightMessageKey));
    }
}
