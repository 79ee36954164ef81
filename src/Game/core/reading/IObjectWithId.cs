namespace Marrowick.Game;

/// <summary>Record that tables can be keyed by.</summary>
public interface IObjectWithId<out T>
{
    T Id { get; }
}
