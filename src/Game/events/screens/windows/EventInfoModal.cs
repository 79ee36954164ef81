/*
 * Fills the rule texts and pictures of the current event when the window starts, and closes it on
 * request. Started hands the event to Populate, which builds the text keys and picks the pictures
 * from the event. While the component is enabled, the back key runs DismissModal.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The rules of the current event in three pictures.</summary>
public sealed class EventInfoModal : Component
{
    [Authored] internal WindowMotion m_Window = null!;
    [Authored] internal Label m_Header;

    /// <summary>Three pictures, each with its text.</summary>
    [Authored] internal AsyncImageLAF[] m_InfoImages = [];
    [Authored] internal Label[] m_InfoTexts = [];

    private AudioEventInstance? m_AudioEventInstance;

    public void Populate(LTEvent ltEvent)
    {
        m_Header.Localize(ltEvent.locIdTitle);
        var rules = $"nip{ltEvent.id}_info";
        // Indexes start at 0 but keys and pictures are numbered from 1: for event 7 the first
        // label gets EventInfoModal:nip7_info1.
        foreach (var (i, text) in m_InfoTexts.Index())
            text.Localize($"EventInfoModal:{rules}{i + 1}");
        foreach (var (i, image) in m_InfoImages.Index())
            image.SetSpriteAsync(ltEvent.GetEventInfoImage(i + 1));
    }

    /// <summary>Plays the sounds with which the pictures appear.</summary>
    public void PlaySfxForAnimSequence() =>
        m_AudioEventInstance = AudioManager.Instance.PlaySound("event:/sfx/nip_events/streak_info_sequence");

    /// <summary>Called by the close button and the back key.</summary>
    public void DismissModal()
    {
        if (m_Window.IsClosing)
            return;
        // Null if PlaySfxForAnimSequence has not run; otherwise the sequence would go on sounding
        // behind the closing window.
        m_AudioEventInstance?.DoStop();
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss");
        m_Window.Leave();
    }

    protected override void Enabled() =>
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(DismissModal, popActionOnBackButtonPressed: false);

    protected override void Started()
    {
        // Without a current event the window keeps its authored content.
        if (LTEventUtils.GetCurrentEvent() is { } ltEvent)
            Populate(ltEvent);
    }

    protected override void Disabled() => AndroidBackButtonManager.UnregisterBackButtonAction(DismissModal);
}
