namespace Marrowick.Entities;

/// <summary>Called once at the start of a level.</summary>
public interface IInitializeSystem : ISystem
{
    void Initialize();
}
