using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Plays a clip above everything else, regardless of scene changes. Destroyed at the end of the clip.
/// </summary>
public sealed class ClipScreen : Component
{
    internal static readonly AssetPath s_Path = new("bundle_clips", "ClipScreen");

    private const string State = "Clip";

    /// <summary>Same order as <see cref="ClipShops"/>.</summary>
    [Authored] internal VideoClip[] m_Clips = [];

    [Authored] internal SceneObject m_Stage;

    /// <summary>Shrinks with the remaining time.</summary>
    [Authored] internal Image m_Ring;

    [Authored] internal Label m_SecondsLabel;
    [Authored] internal SceneObject m_CloseButton;

    private float m_Length;
    private float m_TimeLeft;
    private Action<bool>? m_Ended;
    private SoundInstance? m_Sound;

    /// <param name="secondsUntilClosable">Time until the player may close it.</param>
    /// <param name="ended">Receives whether it was watched to the end.</param>
    public void Play(int shop, float secondsUntilClosable, Action<bool> ended)
    {
        var clip = m_Clips[shop];
        (m_Length, m_TimeLeft, m_Ended) = (clip.Length, clip.Length, ended);
        var animator = clip.Template!.CopyUnder(m_Stage).AddComponent<Animator>();
        animator.Data = new AnimatorData { Name = clip.Name }.AddState(State, clip.Movement);
        m_Sound = Runtime.Sounds.Create(clip.Sound, SoundGroup.Overlay);
        m_Sound.Volume = AudioManager.Instance.MusicEnabled ? 1 : 0;
        m_Sound.Start();
        SceneNodeView.SetActive(m_CloseButton, secondsUntilClosable <= 0);
        if (secondsUntilClosable > 0)
            CallLater(nameof(AllowToLeave), secondsUntilClosable);
        ShowTime();
    }

    /// <summary>Called by the back key too.</summary>
    public void OnClosePressed()
    {
        if (SceneNodeView.GetActive(m_CloseButton))
            End(wasWatched: false);
    }

    protected override void Enabled() =>
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(OnClosePressed, false, staysOnTop: true);

    protected override void Frame()
    {
        m_TimeLeft -= Runtime.Clock.FrameTime;
        ShowTime();
        if (m_TimeLeft <= 0)
            End(wasWatched: true);
    }

    protected override void Disabled() => AndroidBackButtonManager.UnregisterBackButtonAction(OnClosePressed);

    protected override void Destroyed()
    {
        m_Sound?.Stop();
        Tell(wasWatched: false);
    }

    private void AllowToLeave() => SceneNodeView.SetActive(m_CloseButton, true);

    private void ShowTime()
    {
        m_Ring.FillAmount = m_TimeLeft / m_Length;
        m_SecondsLabel.Text = StringUtils.FormatNumber((int)Math.Ceiling(Math.Max(m_TimeLeft, 0)));
    }

    private void End(bool wasWatched)
    {
        Tell(wasWatched);
        SceneObject.Destroy();
    }

    /// <summary>Reports the end only once.</summary>
    private void Tell(bool wasWatched)
    {
        var ended = m_Ended;
        m_Ended = null;
        InvokeUtils.ProtectedInvoke(ended, wasWatched);
    }
}
