namespace Marrowick.Entities;

/// <summary>Called once at the end of a level.</summary>
public interface ITearDownSystem : ISystem
{
    void TearDown();
}
