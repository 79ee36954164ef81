namespace Marrowick.Entities;

/// <summary>Called once a frame.</summary>
public interface IExecuteSystem : ISystem
{
    void Execute();
}
