namespace Marrowick.Game;

/// <summary>Something to wait for.</summary>
public interface ILoadable
{
    string Name { get; }

    bool IsLoaded();
}
