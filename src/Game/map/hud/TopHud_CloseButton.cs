using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Closes the screen that the bar belongs to.</summary>
public sealed class TopHud_CloseButton : MapHudItemView, IHudItemInputEnableDisable
{
    [Authored] internal Button m_Button;

    /// <summary>Set by that screen.</summary>
    public Action? ButtonAction { get; set; }

    public void EnableInput(bool enable) =>
        m_Button.IsInteractable = enable || RewardsModal.IsSeenBelow(SceneObject.Scene);

    public void OnTapped()
    {
        if (ShouldAllowGeneralMapButtonTaps(allowWhenGlobalStoreOpening: true))
            InvokeUtils.ProtectedInvoke(ButtonAction);
    }
}
