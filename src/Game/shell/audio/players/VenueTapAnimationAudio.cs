/*
 * Switches between the level's music and a piece played by an object in the venue. Frame detects a
 * tap, and OnButtonTapped either loads the bank, after which OnBankLoaded starts the animation and
 * the sound and fades the level's music out, or calls StopAudioAndAnimation, which undoes this and
 * unloads the bank. Taps count only after the opening banner and its pause, before the level ends,
 * and while m_ButtonDisabled is false. That flag is set from the tap until the music fade is over
 * or loading has failed.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Object in a venue that plays a piece of music with its animation. A tap starts it and mutes the level's music;
/// another tap, the end of the piece or the end of the level stops it.
/// </summary>
public sealed class VenueTapAnimationAudio : Component
{
    /// <summary>Fade time of the level's music in seconds.</summary>
    private const float MusicFade = 1;

    /// <summary>
    /// Seconds after the opening banner in which taps are ignored, because they may be meant for the banner.
    /// </summary>
    private const float FirstPause = 1;

    [Authored] internal string m_EventToPlay = "";
    [Authored] internal string m_EventStartSfx = "";
    [Authored] internal string m_EventEndSfx = "";

    /// <summary>Bank that is loaded only while the piece plays.</summary>
    [Authored] internal string m_BankToLoad = "";
    [Authored] internal bool m_PlayAsMusic = true;
    [Authored] internal SkeletonAnimation m_SpineSkeleton;
    [Authored] internal string m_DefaultSpineLabel = "";
    [Authored] internal string m_ActiveSpineLabel = "";
    [Authored] internal bool m_LoopAnimation = true;
    [Authored] internal bool m_PauseListener = true;
    [Authored] internal bool m_LevelEndListener = true;
    [Authored] internal bool m_AudioStopListener = true;

    /// <summary>
    /// Kept from the start of the piece until StopAudioAndAnimation. A value here means that there
    /// is a sound to stop and level music to restore.
    /// </summary>
    private AudioEventInstance? m_AudioEventInstance;
    private Tween? m_MusicFade;
    private bool m_ButtonDisabled;
    private bool m_LevelStarted;
    private bool m_LevelEnded;
    private bool m_BankDownloaded;

    public bool IsAudioPlaying() => m_AudioEventInstance?.IsPlaying() == true;

    public void PlayAnimation(bool active)
    {
        m_SpineSkeleton.loop = m_LoopAnimation;
        m_SpineSkeleton.AnimationName = active ? m_ActiveSpineLabel : m_DefaultSpineLabel;
    }

    public void OnButtonTapped()
    {
        if (IsAudioPlaying())
            StopAudioAndAnimation();
        else
            PlayAudioAndAnimation();
    }

    /// <summary>
    /// The sound starts in OnBankLoaded, not here. Taps stay blocked until then, so a second tap
    /// cannot request the bank again.
    /// </summary>
    public void PlayAudioAndAnimation()
    {
        m_ButtonDisabled = true;
        AudioBankUtils.Instance.LoadBank(m_BankToLoad, OnBankLoaded, loadSampleData: true);
    }

    public void StopAudioAndAnimation()
    {
        m_ButtonDisabled = true;
        PlayAnimation(false);
        // There is no instance if the level ends before the first tap or while the bank is
        // loading; the level's music was not muted then and needs no fade.
        if (m_AudioEventInstance is { } played)
        {
            // Prevents the callback for the sound that is stopped here.
            played.EventStoppedDelegate -= OnAudioInstanceStopped;
            m_AudioEventInstance = null;
            played.Stop(0);
            FadeMusic(1, MusicFade);
            AudioManager.Instance.PlaySound(m_EventEndSfx);
        }
        AudioBankUtils.Instance.UnloadBank(m_BankToLoad);
    }

    public void AddListeners()
    {
        if (m_PauseListener)
            PauseLevelSystem.OnLevelPaused += OnLevelPaused;
        if (m_LevelEndListener)
            PerformEndLevelSystem.OnLevelEnd += OnLevelEnd;
    }

    public void RemoveListeners()
    {
        PauseLevelSystem.OnLevelPaused -= OnLevelPaused;
        PerformEndLevelSystem.OnLevelEnd -= OnLevelEnd;
    }

    protected override void Started()
    {
        PlayAnimation(false);
        // Read once, so a bank that is downloaded later does not enable taps on this object.
        m_BankDownloaded = AudioBankUtils.Instance.IsBankDownloaded(m_BankToLoad);
        LevelStartOverlayContainer.OnEnded += OnLevelStarted;
    }

    protected override void Frame()
    {
        var (pointer, camera) = (Runtime.Input.Pointer, Runtime.Drawing.MainCamera);
        if (!pointer.WentUp || m_LevelEnded || !m_LevelStarted || !m_BankDownloaded || m_ButtonDisabled
            || Runtime.Pointers.IsOverCanvas(0) || camera == null)
            return;
        var point = camera.ScreenToWorld(new Vector3(pointer.Position, 0)).AsVector2();
        // A cast without length tests the tapped point alone, and only the object of the collider
        // it returns counts as tapped.
        if (Runtime.Physics.Cast(point, Vector2.Zero)?.Collider.SceneObject == SceneObject)
            OnButtonTapped();
    }

    protected override void Disabled() => RemoveListeners();

    protected override void Destroyed()
    {
        LevelStartOverlayContainer.OnEnded -= OnLevelStarted;
        if (m_AudioEventInstance is not null)
            StopAudioAndAnimation();
    }

    private void OnLevelStarted()
    {
        LevelStartOverlayContainer.OnEnded -= OnLevelStarted;
        // The object may be destroyed during the delay, so the callback checks this before it
        // subscribes; the static events would otherwise keep calling a destroyed object.
        DelayedCallbackExecutor.Instance.Add(() =>
        {
            if (m_LevelEnded || !Live.Exists(this))
                return;
            m_LevelStarted = true;
            AddListeners();
        }, FirstPause);
    }

    private void OnLevelPaused(bool isPaused)
    {
        if (!IsAudioPlaying())
            return;
        m_AudioEventInstance!.Paused = isPaused;
        // The level's music returns to volume 1 at once while the piece is paused, and goes back
        // to 0 when the level resumes.
        FadeMusic(isPaused ? 1 : 0, 0);
    }

    private void OnLevelEnd()
    {
        // Makes OnBankLoaded unload a bank that arrives after the end of the level instead of
        // starting the piece.
        m_LevelEnded = true;
        RemoveListeners();
        StopAudioAndAnimation();
    }

    private void OnBankLoaded(bool isLoaded)
    {
        if (!Live.Exists(this) || m_LevelEnded)
        {
            AudioBankUtils.Instance.UnloadBank(m_BankToLoad);
            return;
        }
        if (!isLoaded)
        {
            AudioLogger.Log($"{SceneObject.Name} - Unable to load bank.");
            // No fade follows a failed load, so nothing else would allow taps again.
            m_ButtonDisabled = false;
            return;
        }
        PlayAnimation(true);
        m_AudioEventInstance = AudioManager.Instance.PlaySound(m_EventToPlay, m_PlayAsMusic, obj: SceneObject);
        if (m_AudioStopListener && m_AudioEventInstance is not null)
            m_AudioEventInstance.EventStoppedDelegate += OnAudioInstanceStopped;
        FadeMusic(0, MusicFade);
        AudioManager.Instance.PlaySound(m_EventStartSfx);
    }

    private void OnAudioInstanceStopped() => StopAudioAndAnimation();

    /// <summary>Enables taps again after the fade, or at once without music.</summary>
    private void FadeMusic(float volume, float seconds)
    {
        // A pause or the end of the piece can come during a fade. Ending the old fade keeps two
        // tweens from pulling the same volume towards 0 and 1.
        m_MusicFade?.Kill();
        m_MusicFade = MusicManager.Instance.TweenMusicVolume(volume, seconds, () => m_ButtonDisabled = false);
        m_ButtonDisabled = m_MusicFade is not null;
    }
}
