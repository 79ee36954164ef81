/*
 * Connects authored lists of object events to a sound or a music state. The lifecycle overrides
 * and the button handler pass their trigger to HandleGameEvent, which calls PlayAudioEvent and
 * StopAudioEvent; AudioPlayerFlash and AudioPlayerSpine call those two directly from their
 * animation handlers. PlayAudioEvent checks the authored conditions, then PlaySound creates the
 * instance, adjusts it and starts it. m_EventInstance keeps the newest sound for stopping, pausing
 * and the single-instance check. The observers for pausing are attached in Enabled and detached in
 * Disabled.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Plays and stops a sound or music on events of its object, without further code.</summary>
public partial class AudioPlayer : Component
{
    [Authored] internal AudioType m_AudioTypeToPlay;
    [Authored] internal MusicManager.MusicState m_MusicStateToPlay;
    [Authored] internal List<GameEventTrigger> m_PlayEvents = [];
    [Authored] internal List<GameEventTrigger> m_StopEvents = [];

    /// <summary>Plays the sound at the object's position.</summary>
    [Authored] internal bool m_is3dSound;

    /// <summary>Replaces the distances of the sound by the two below.</summary>
    [Authored] internal bool m_OverrideAttenuation;
    [Authored] internal float m_OverrideMinDistance = -1;
    [Authored] internal float m_OverrideMaxDistance = -1;

    /// <summary>The sound plays only if this bank is loaded. Empty for no condition.</summary>
    [Authored] internal string m_AudioBankToCheck = "";

    /// <summary>Probability from 0 to 1.</summary>
    [Authored] internal float m_ChanceToPlay = 1;
    [Authored] internal bool m_PauseOnLevelPaused = true;

    /// <summary>Does not apply to music.</summary>
    [Authored] internal bool m_TriggerOnce;

    /// <summary>Skips the sound while the previous one is playing.</summary>
    [Authored] internal bool m_SingleInstanceOnly;

    /// <summary>Fade-out time in seconds.</summary>
    [Authored] internal float m_StopDuration;
    [Authored] internal ObjectStateChecker[] m_OptionalObjectStateChecks = [];
    [Authored] internal string m_AudioEventName = "";

    /// <summary>Sound played last.</summary>
    internal AudioEventInstance? m_EventInstance;

    private bool m_HasTriggered;
    /// <summary>
    /// Starts as true so that a stop before the first sound does nothing. It records that a stop
    /// was requested, not that the sound has ended by itself.
    /// </summary>
    private bool m_IsStopped = true;

    /// <summary>A repeated event plays the sound repeatedly.</summary>
    public List<GameEventTrigger> PlayEvents { get => m_PlayEvents; set => m_PlayEvents = value; }

    /// <summary>Evaluated after the play events.</summary>
    public List<GameEventTrigger> StopEvents { get => m_StopEvents; set => m_StopEvents = value; }

    public string AudioEventName { get => m_AudioEventName; set => m_AudioEventName = value; }

    /// <summary>
    /// Each matching entry makes its own attempt, with the conditions and the random draw evaluated
    /// anew.
    /// </summary>
    public void HandleGameEvent(GameEventTrigger trigger)
    {
        for (var i = m_PlayEvents.Count(play => play == trigger); i > 0; i--)
            PlayAudioEvent();
        if (m_StopEvents.Contains(trigger))
            StopAudioEvent();
    }

    public void PlayAudioEvent()
    {
        var isMusic = m_AudioTypeToPlay == AudioType.Music;
        // Music needs no event name, only a music state. The random draw comes last, so it is made
        // only if the other conditions hold; with m_ChanceToPlay at 0.25, a draw of 0.4 is refused
        // and one of 0.25 passes.
        if (m_AudioEventName.Length == 0 && !isMusic
            || m_TriggerOnce && m_HasTriggered
            || m_SingleInstanceOnly && m_EventInstance?.IsPlaying() == true
            || !OptionalObjectChecksPassed() || !AudioBankCheckPassed()
            || m_ChanceToPlay < AudioUtils.Chance.Value)
            return;
        if (!isMusic)
            PlaySound();
        else if (m_MusicStateToPlay != MusicManager.MusicState.NONE)
            MusicManager.Instance.PlayMusicState(m_MusicStateToPlay);
    }

    /// <summary>Stops only the sound played last. Does not stop music.</summary>
    public void StopAudioEvent()
    {
        // With a fade-out of 2 seconds, a second call during the fade returns here instead of
        // calling Stop again.
        if (m_AudioTypeToPlay == AudioType.Music || m_IsStopped || m_EventInstance is null)
            return;
        m_EventInstance.Stop(m_StopDuration);
        m_IsStopped = true;
    }

    public bool OptionalObjectChecksPassed() => ObjectStateChecker.Pass(m_OptionalObjectStateChecks);

    public bool AudioBankCheckPassed() =>
        m_AudioBankToCheck.Length == 0 || AudioBankUtils.Instance.IsBankLoaded(m_AudioBankToCheck);

    /// <summary>
    /// Needs an existing instance and belongs before its Start, as in PlaySound, so that the sound
    /// does not begin with its own distances.
    /// </summary>
    public void OverrideAttenuationIfSpecified()
    {
        if (m_OverrideAttenuation && m_is3dSound)
            m_EventInstance?.OverrideAttenuation(m_OverrideMinDistance, m_OverrideMaxDistance);
    }

    public void OnButtonPressed() => HandleGameEvent(GameEventTrigger.ButtonPressed);

    /// <summary>
    /// Acts on the last instance even if it is not playing, while OnPauseEvent asks IsPlaying
    /// first.
    /// </summary>
    public void OnLevelPaused(bool isPaused)
    {
        if (m_EventInstance is not null)
            m_EventInstance.Paused = isPaused;
    }

    public void OnPauseEvent(GameEvent e)
    {
        if (e is PauseActiveAudioPlayersEvent pause && m_EventInstance?.IsPlaying() == true)
            m_EventInstance.Paused = pause.paused;
    }

    public void AddPauseObserver() => GameEventManager.AddObserver<PauseActiveAudioPlayersEvent>(OnPauseEvent);

    public void RemovePauseObserver() => GameEventManager.RemoveObserver<PauseActiveAudioPlayersEvent>(OnPauseEvent);

    /// <summary>Listens to the button on the same object. Repeated calls have no effect.</summary>
    public void SubscribeToButtonEvent()
    {
        if (!m_PlayEvents.Contains(GameEventTrigger.ButtonPressed)
            && !m_StopEvents.Contains(GameEventTrigger.ButtonPressed))
            return;
        var button = GetComponent<Button>();
        if (button == null)
            return;
        // Disabled leaves the button handler attached, so without this removal a second Enabled
        // would add it again and one press would count twice.
        button.Clicked.Remove(OnButtonPressed);
        button.Clicked.Add(OnButtonPressed);
    }

    protected override void Enabled()
    {
        HandleGameEvent(GameEventTrigger.ObjectEnable);
        // The flag covers only this event; the pause observer below is added in any case. Disabled
        // reads the flag again, so it must not change while the object is enabled, or the handler
        // stays attached.
        if (m_PauseOnLevelPaused)
            PauseLevelSystem.OnLevelPaused += OnLevelPaused;
        SubscribeToButtonEvent();
        AddPauseObserver();
    }

    protected override void Started() => HandleGameEvent(GameEventTrigger.ObjectStart);

    protected override void Disabled()
    {
        HandleGameEvent(GameEventTrigger.ObjectDisable);
        if (m_PauseOnLevelPaused)
            PauseLevelSystem.OnLevelPaused -= OnLevelPaused;
        RemovePauseObserver();
    }

    protected override void Destroyed() => HandleGameEvent(GameEventTrigger.ObjectDestroy);

    protected override void BecameVisible() => HandleGameEvent(GameEventTrigger.OnRendererBecameVisible);

    protected override void BecameInvisible() => HandleGameEvent(GameEventTrigger.OnRendererBecameInvisible);

    private void PlaySound()
    {
        // Created without starting, so that the distances can be set first. The steps below accept
        // a null result, and the attempt still counts for m_TriggerOnce.
        m_EventInstance = AudioManager.Instance.PlaySound(
            m_AudioEventName, startImmediately: false, obj: m_is3dSound ? SceneObject : null);
        OverrideAttenuationIfSpecified();
        m_EventInstance?.Start();
        m_HasTriggered = true;
        m_IsStopped = false;
    }
}
