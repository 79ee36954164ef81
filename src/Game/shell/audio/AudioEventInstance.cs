using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Single sound that is playing or ready to play. It can be restarted.</summary>
public sealed class AudioEventInstance
{
    private readonly SoundInstance m_Sound;
    private readonly AudioEventGroup m_EventGroup;
    private readonly SceneObject? m_ObjAttatchedTo;

    private AudioEventInstance(string eventName, SoundInstance sound, AudioEventGroup eventGroup, SceneObject? obj)
    {
        (EventName, m_Sound, m_EventGroup, m_ObjAttatchedTo) = (eventName, sound, eventGroup, obj);
        m_Sound.Stopped += OnEventInstanceStopped;
        m_Sound.MarkerPassed += MusicTimelineMarkerEvent.Post;
        m_Sound.BeatPassed += MusicTimelineBeatEvent.Post;
    }

    /// <summary>Raised when the sound has ended or was stopped.</summary>
    public event Action? EventStoppedDelegate;

    public string EventName { get; }

    public bool Paused
    {
        get => m_Sound.IsPaused;
        set => m_Sound.IsPaused = value;
    }

    /// <summary>1 is the original volume.</summary>
    public float Volume
    {
        get => m_Sound.Volume;
        set => m_Sound.Volume = value;
    }

    /// <summary>True for a sound that ends by itself.</summary>
    public bool IsOneShot => m_Sound.Event.IsOneShot;

    /// <param name="objAttachedTo">Position of a 3D sound.</param>
    public static AudioEventInstance Create(
        string soundId,
        SoundInstance handle,
        AudioEventGroup eventGroup,
        bool startImmediately,
        SceneObject? objAttachedTo = null)
    {
        var made = new AudioEventInstance(soundId, handle, eventGroup, objAttachedTo);
        if (startImmediately)
            made.Start();
        return made;
    }

    /// <summary>In seconds; 0 for a sound that is in no bank.</summary>
    public static float GetEventLength(string soundId) => AudioManager.Instance.GetEventLength(soundId);

    /// <summary>True while paused and while fading out.</summary>
    public bool IsPlaying() => m_Sound.State != SoundState.Stopped;

    /// <summary>True for a sound with a position in the world.</summary>
    public bool Check3D() => m_Sound.Event.Is3D;

    public void Start()
    {
        if (!IsPlaying() && AudioLogger.LogsPlusStartSoundEnabled)
            AudioLogger.Log(
                $"AudioEventInstance is STARTING a sound: [{AudioLogger.ColorEventRef(EventName)}]. "
                + "Check log stack to see origin.");
        m_EventGroup.Add(this);
        AudioLogger.LogEventDictionary(m_EventGroup.Events);
        Set3DAttributes(m_ObjAttatchedTo);
        m_Sound.Start();
    }

    /// <param name="stopDuration">Fade-out time in seconds.</param>
    /// <param name="onComplete">Called when the sound has been told to stop. It may still be fading.</param>
    public void Stop(float stopDuration, Action? onComplete = null)
    {
        if (stopDuration > 0)
            TweenVolume(0, stopDuration).WithEase(Ease.OutSine).OnEnd(() => DoStop(onComplete));
        else
            DoStop(onComplete);
    }

    public void DoStop(Action? onComplete = null)
    {
        m_Sound.Stop();
        if (AudioLogger.LogsPlusStartSoundEnabled)
            AudioLogger.Log(
                $"AudioEventInstance is STOPPING a sound: [{AudioLogger.ColorEventRef(EventName)}]. "
                + "Check log stack to see origin.");
        try
        {
            onComplete?.Invoke();
        }
        catch (Exception fault)
        {
            DebugUtils.LogError(
                $"{this} Uncaught exception when notifying a delegate that {EventName} has stopped successfully!",
                forwardedException: fault);
        }
    }

    /// <summary>Does nothing when the sound has no such parameter.</summary>
    public void SetParameterValue(string paramName, float paramValue) => m_Sound.SetParameter(paramName, paramValue);

    /// <summary>Milliseconds since the start. Loops keep counting.</summary>
    public int GetTimelinePosition() => (int)(m_Sound.Position * 1000);

    public void SetTimelinePosition(int timelinePositionMS) => m_Sound.Position = timelinePositionMS / 1000.0;

    /// <summary>Moves a 3D sound to this object, or to the listener when null.</summary>
    public void Set3DAttributes(SceneObject? obj)
    {
        if (Check3D())
            m_Sound.Source = obj;
    }

    /// <summary>
    /// A 3D sound has full volume up to the minimum distance, and is silent from the maximum distance.
    /// </summary>
    public void OverrideAttenuation(float minDistance, float maxDistance)
    {
        if (!Check3D())
            return;
        (m_Sound.MinDistance, m_Sound.MaxDistance) = (minDistance, maxDistance);
        AudioLogger.LogDistanceProperties(m_Sound, EventName);
    }

    public void EnableOutputMetering() => m_Sound.IsMetered = true;

    /// <summary>Current loudness from 0 to 1; 0 unless metering is enabled.</summary>
    public float GetOutputMeteringRMS() => m_Sound.Level;

    public override string ToString() => $"{nameof(AudioEventInstance)} {EventName}";

    /// <summary>Continues while the game is paused.</summary>
    internal Tween TweenVolume(float endVolume, float duration) =>
        m_Sound.TweenVolume(endVolume, duration).InRealTime();

    private void OnEventInstanceStopped()
    {
        m_EventGroup.Remove(this);
        InvokeUtils.ProtectedInvoke(EventStoppedDelegate);
    }
}
