using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Explains how biscuits lead to a treasure chest.</summary>
public sealed class VovadazTreasureInfoModal : Component
{
    /// <summary>Says how many digs the chest takes.</summary>
    [Authored] internal Label m_ChestText;
    [Authored] internal ButtonAdv m_UnderstoodButton;

    /// <summary>Shown instead of the other button where the player can start a shift.</summary>
    [Authored] internal ButtonAdv m_PlayButton;

    private AudioEventInstance? m_AudioEventInstance;

    /// <summary>Opens the window in town, where it leads to the next quick-play shift.</summary>
    public static void ShowInTown() => SceneUtils.PushAndFill<VovadazTreasureInfoModal>(
        ScenePaths.kVovadazTreasureInfoModal,
        static modal =>
        {
            modal.m_UnderstoodButton.SceneObject.IsActive = false;
            modal.m_PlayButton.SceneObject.IsActive = true;
        });

    /// <summary>Closes the window. Also used for the back key.</summary>
    public void DismissModal() => Leave(null);

    public void OnPlayPressed() => Leave(static _ => InfiniteQuickPlayLevelSelector.Instance.TryInitLevel());

    /// <summary>Called by the animation clip.</summary>
    public void PlaySfxForAnimSequence() =>
        m_AudioEventInstance = AudioManager.Instance.PlaySound("event:/sfx/nip_events/streak_info_sequence");

    protected override void Started()
    {
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(DismissModal, true);
        if (VovadazTreasureManager.Instance.Status is { } status)
            m_ChestText.Localize("Treasure:3", status.digTarget);
    }

    private void Leave(SuccessfulSceneOpDelegate? onLeft)
    {
        AndroidBackButtonManager.UnregisterBackButtonAction(DismissModal);
        m_AudioEventInstance?.Stop(1);
        m_AudioEventInstance = null;
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss");
        SceneManager.Instance.PopScene(SceneObject.Scene, onPopSceneSucceeded: onLeft);
    }
}
