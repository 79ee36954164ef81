namespace Marrowick.Game;

/// <summary>Object with a loading state.</summary>
public interface ILoadable
{
    string Name { get; }

    bool IsLoaded();
}
