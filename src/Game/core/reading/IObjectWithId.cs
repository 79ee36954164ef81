namespace Marrowick.Game;

/// <summary>What tables of records are keyed by.</summary>
public interface IObjectWithId<out T>
{
    T Id { get; }
}
