using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Backend that plays the sounds of loaded banks through the engine.</summary>
public sealed class MiddlewareAudioManagerImpl : AAudioManagerImpl
{
    private readonly AudioEventGroup m_SFXEventsPlaying = new(SoundGroup.Effects);
    private readonly AudioEventGroup m_MusicEventsPlaying = new(SoundGroup.Music);

    /// <summary>Serves as its own lock object, because other threads add actions.</summary>
    private readonly List<Action> m_MainThreadActionsQueue = [];

    private readonly List<Action> m_MainThreadActionsQueueCopy = [];

    public MiddlewareAudioManagerImpl()
    {
        LoadPrefs();
        UpdateVolumeLevels();
    }

    public override AudioEventInstance? PlaySound(
        string soundId, bool playAsMusic, bool startImmediately, SceneObject? obj, float startDelay) =>
        PlayEvent(soundId, playAsMusic, startImmediately, obj, startDelay);

    public override AudioEventInstance? PlayMusic(string musicId) =>
        PlayEvent(musicId, playAsMusic: true, startImmediately: true, obj: null, startDelay: 0);

    public AudioEventInstance? PlayEvent(
        string eventId, bool playAsMusic, bool startImmediately, SceneObject? obj, float startDelay)
    {
        if (string.IsNullOrEmpty(eventId))
        {
            AudioLogger.Log("Event ID is null or empty");
            return null;
        }
        var group = playAsMusic ? m_MusicEventsPlaying : m_SFXEventsPlaying;
        if (!AudioBankUtils.Instance.RequiredBanksLoaded()
            || Runtime.Sounds.Create(eventId, group.SoundGroup) is not { } sound)
            return null;
        var instance = AudioEventInstance.Create(eventId, sound, group, startImmediately, obj);
        if (!startImmediately && startDelay > 0)
            DelayedCallbackExecutor.Instance.Add(instance.Start, startDelay);
        return instance;
    }

    public override int GetEventLength(string soundId) =>
        (int)Math.Round((Runtime.Sounds.Find(soundId)?.Length ?? 0) * 1000);

    public override void PauseAllAudio(bool pause) => m_SFXEventsPlaying.Paused = m_MusicEventsPlaying.Paused = pause;

    /// <summary>Thread-safe. The action runs in the next frame.</summary>
    public void ExecuteActionOnMainThread(Action action)
    {
        lock (m_MainThreadActionsQueue)
            m_MainThreadActionsQueue.Add(action);
    }

    public override void Update()
    {
        lock (m_MainThreadActionsQueue)
        {
            m_MainThreadActionsQueueCopy.AddRange(m_MainThreadActionsQueue);
            m_MainThreadActionsQueue.Clear();
        }
        foreach (var action in m_MainThreadActionsQueueCopy)
        {
            try
            {
                action();
            }
            catch (Exception fault)
            {
                DebugUtils.LogError(
                    "MiddlewareAudioManager.ServiceUpdate(): An exception occurred while executing a queued main "
                    + "thread action!",
                    forwardedException: fault);
            }
        }
        m_MainThreadActionsQueueCopy.Clear();
    }

    /// <summary>Does not stop playing sounds.</summary>
    public override void Destroy()
    {
        lock (m_MainThreadActionsQueue)
            m_MainThreadActionsQueue.Clear();
    }

    protected override void UpdateVolumeLevels()
    {
        m_SFXEventsPlaying.Volume = SoundEffectsEnabled ? 1 : 0;
        m_MusicEventsPlaying.Volume = MusicEnabled ? 1 : 0;
    }
}
