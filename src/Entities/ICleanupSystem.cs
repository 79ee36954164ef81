namespace Marrowick.Entities;

/// <summary>Called once a frame, after all systems were executed.</summary>
public interface ICleanupSystem : ISystem
{
    void Cleanup();
}
