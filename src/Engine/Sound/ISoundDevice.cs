namespace Marrowick.Engine;

/// <summary>What makes the sound heard. Without one the game runs all the same.</summary>
public interface ISoundDevice : IDisposable
{
    /// <summary>
    /// Begins to pull from the mixer, on a thread of its own. Where that fails it logs why, and never pulls.
    /// </summary>
    void Open(Mixer mixer);
}
