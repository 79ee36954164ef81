using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>One sound, playing or ready to play.</summary>
public sealed class AudioEventInstance
{
    private readonly SoundInstance m_Sound;

    internal AudioEventInstance(string eventName, SoundInstance sound) => (EventName, m_Sound) = (eventName, sound);

    /// <summary>It has ended, by itself or because it was stopped.</summary>
    public event Action? EventStoppedDelegate
    {
        add => m_Sound.Stopped += value;
        remove => m_Sound.Stopped -= value;
    }

    public string EventName { get; }

    public bool Paused
    {
        get => m_Sound.IsPaused;
        set => m_Sound.IsPaused = value;
    }

    /// <summary>1 plays it as it is.</summary>
    public float Volume
    {
        get => m_Sound.Volume;
        set => m_Sound.Volume = value;
    }

    /// <summary>It ends by itself.</summary>
    public bool IsOneShot => m_Sound.Event.IsOneShot;

    /// <summary>Also while it is paused, and until its last tone has faded.</summary>
    public bool IsPlaying() => m_Sound.State != SoundState.Stopped;

    public void Start() => m_Sound.Start();

    /// <param name="stopDuration">Seconds in which it fades.</param>
    /// <param name="onComplete">Called when it has been told to stop; its last tone may still fade.</param>
    public void Stop(float stopDuration, Action? onComplete = null)
    {
        if (stopDuration > 0)
            TweenVolume(0, stopDuration).WithEase(Ease.OutSine).OnEnd(DoStop);
        else
            DoStop();

        void DoStop()
        {
            m_Sound.Stop();
            InvokeUtils.ProtectedInvoke(onComplete);
        }
    }

    /// <summary>Nothing happens when the sound has no such parameter.</summary>
    public void SetParameterValue(string paramName, float paramValue) => m_Sound.SetParameter(paramName, paramValue);

    /// <summary>In milliseconds from its start; a loop counts on.</summary>
    public int GetTimelinePosition() => (int)(m_Sound.Position * 1000);

    public void SetTimelinePosition(int timelinePositionMS) => m_Sound.Position = timelinePositionMS / 1000.0;

    /// <summary>Goes on while the game is paused.</summary>
    internal Tween TweenVolume(float endVolume, float duration) =>
        m_Sound.TweenVolume(endVolume, duration).InRealTime();
}
