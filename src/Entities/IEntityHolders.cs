namespace Marrowick.Entities;

/// <summary>Records the owners of an entity.</summary>
public interface IEntityHolders
{
    int Count { get; }
    void Retain(object owner);
    void Release(object owner);
}
