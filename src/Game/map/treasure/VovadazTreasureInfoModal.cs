using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Explains how biscuits lead to a treasure chest.</summary>
public sealed class VovadazTreasureInfoModal : Component
{
    private AudioEventInstance? m_AudioEventInstance;

    /// <summary>Closes the window. Also used for the back key.</summary>
    public void DismissModal()
    {
        AndroidBackButtonManager.UnregisterBackButtonAction(DismissModal);
        m_AudioEventInstance?.Stop(1);
        m_AudioEventInstance = null;
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss");
        SceneManager.Instance.PopScene(SceneObject.Scene);
    }

    /// <summary>Called by the animation clip.</summary>
    public void PlaySfxForAnimSequence() =>
        m_AudioEventInstance = AudioManager.Instance.PlaySound("event:/sfx/nip_events/streak_info_sequence");

    protected override void Started() =>
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(DismissModal, true);
}
