namespace Marrowick.Engine;

/// <summary>An audio output. The game also runs without one.</summary>
public interface ISoundDevice : IDisposable
{
    /// <summary>Starts pulling samples from the mixer on its own thread. Logs the reason when that fails.</summary>
    void Open(Mixer mixer);
}
