namespace Marrowick.Entities;

/// <summary>Called once per frame, after all systems were executed.</summary>
public interface ICleanupSystem : ISystem
{
    void Cleanup();
}
