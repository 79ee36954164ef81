/*
 * Starts and stops the inherited sound when a frame animation reports labels. Enabled finds the
 * controller and attaches the handlers, which compare each label with the authored lists and call
 * PlayAudioEvent or StopAudioEvent of the base class. The handlers stay attached while the object
 * is disabled and come off in Destroyed. OnStreamedIn attaches them anew when the streaming node
 * of the controller has loaded its data.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Plays and stops its sound at labels of a frame animation.</summary>
public sealed class AudioPlayerFlash : AudioPlayer
{
    [Authored] internal bool m_IsCanvas;

    /// <summary>Null uses the one on the same object. This also applies to the canvas animation.</summary>
    [Authored] internal FlashAnimController? m_FlashAnimation;
    [Authored] internal CanvasFlashAnimController? m_CanvasFlashAnimation;

    /// <summary>Labels separated by commas without spaces, like the other two.</summary>
    [Authored] internal string m_StartLabelsToListenFor = "";
    [Authored] internal string m_StopOnLabelEnd = "";
    [Authored] internal string m_StopOnLabelStart = "";
    [Authored] internal bool m_StopOnAnimDisabled;

    private AFlashAnimController? Controller => m_IsCanvas ? m_CanvasFlashAnimation : m_FlashAnimation;

    public void SubscribeToEvents()
    {
        var controller = Controller;
        if (controller == null)
            return;
        if (m_StartLabelsToListenFor.Length > 0)
            controller.OnAnyLabelStartedEvent += OnFlashAnimationStart;
        if (m_StopOnLabelEnd.Length > 0)
            controller.OnAnyLabelEndedEvent += OnLabelEnded;
        // Attached after OnFlashAnimationStart, so a label in both lists first plays the sound and
        // then stops it.
        if (m_StopOnLabelStart.Length > 0)
            controller.OnAnyLabelStartedEvent += OnLabelStarted;
        if (m_StopOnAnimDisabled)
            controller.OnControllerDisabledEvent += OnFlashAnimDisabled;
    }

    /// <summary>
    /// Removes the handlers whether or not they were attached, since removing an absent one does
    /// nothing. It can therefore run before the first subscription.
    /// </summary>
    public void UnsubscribeToEvents()
    {
        var controller = Controller;
        if (controller == null)
            return;
        controller.OnAnyLabelStartedEvent -= OnFlashAnimationStart;
        controller.OnAnyLabelEndedEvent -= OnLabelEnded;
        controller.OnAnyLabelStartedEvent -= OnLabelStarted;
        controller.OnControllerDisabledEvent -= OnFlashAnimDisabled;
    }

    /// <summary>Streamed content may have replaced the animation.</summary>
    public void OnStreamedIn(MapStreamingNode node)
    {
        UnsubscribeToEvents();
        SubscribeToEvents();
    }

    public void OnFlashAnimationStart(string label)
    {
        // Entries must match exactly: "walk,run" reacts to the label run, but "walk, run" yields
        // an entry with a leading space and does not.
        if (m_StartLabelsToListenFor.Split(',').Contains(label))
            PlayAudioEvent();
    }

    public void OnLabelEnded(string label)
    {
        if (m_StopOnLabelEnd.Split(',').Contains(label))
            StopAudioEvent();
    }

    public void OnLabelStarted(string label)
    {
        if (m_StopOnLabelStart.Split(',').Contains(label))
            StopAudioEvent();
    }

    public void OnFlashAnimDisabled() => StopAudioEvent();

    /// <summary>Skips the base class, because only the animation triggers the sound.</summary>
    protected override void Enabled()
    {
        if (m_IsCanvas && m_CanvasFlashAnimation == null)
            m_CanvasFlashAnimation = GetComponent<CanvasFlashAnimController>();
        else if (!m_IsCanvas && m_FlashAnimation == null)
            m_FlashAnimation = GetComponent<FlashAnimController>();
        var controller = Controller;
        if (controller == null)
            return;
        // The node is looked up on the object of the controller, which may be another than this
        // one.
        var node = controller.GetComponent<MapStreamingNode>();
        if (node != null)
        {
            node.OnDataLoaded -= OnStreamedIn;
            node.OnDataLoaded += OnStreamedIn;
        }
        // Enabled can run repeatedly before Destroyed, so the old handlers come off first;
        // otherwise one label would play the sound twice.
        UnsubscribeToEvents();
        SubscribeToEvents();
    }

    protected override void Destroyed() => UnsubscribeToEvents();
}
