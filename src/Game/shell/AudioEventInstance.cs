namespace Marrowick.Game;

/// <summary>One sound, playing or ready to play. There are no banks of sounds yet, so nobody hears it.</summary>
public sealed class AudioEventInstance(string eventName)
{
    private bool m_IsPlaying;

    public string EventName { get; } = eventName;

    public bool Paused { get; set; }

    public bool IsPlaying() => m_IsPlaying;

    public void Start() => m_IsPlaying = true;

    /// <param name="stopDuration">Seconds in which it fades.</param>
    public void Stop(float stopDuration, Action? onComplete = null)
    {
        m_IsPlaying = false;
        onComplete?.Invoke();
    }
}
