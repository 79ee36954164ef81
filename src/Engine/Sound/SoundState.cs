namespace Marrowick.Engine;

public enum SoundState
{
    Stopped,

    /// <summary>Waits for its first samples.</summary>
    Starting,
    Playing,

    /// <summary>Was told to stop, and fades.</summary>
    Stopping,
}
