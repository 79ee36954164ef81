namespace Marrowick.Entities;

/// <summary>Called once per frame.</summary>
public interface IExecuteSystem : ISystem
{
    void Execute();
}
