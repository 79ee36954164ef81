namespace Marrowick.Engine;

public enum SoundState
{
    Stopped,

    /// <summary>Waiting for its first samples.</summary>
    Starting,
    Playing,

    /// <summary>Fading out after a stop.</summary>
    Stopping,
}
