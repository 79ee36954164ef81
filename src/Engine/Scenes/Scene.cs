namespace Marrowick.Engine;

/// <summary>
/// An entry of the scene list. It exists from the load request until just before the scene is reported as unloaded.
/// </summary>
public sealed class Scene
{
    internal Scene(EngineHost host, string name, string path, int buildNumber)
    {
        Host = host;
        Name = name;
        Path = path;
        BuildNumber = buildNumber;
    }

    public string Name { get; }

    public string Path { get; }

    /// <summary>Counts from 0 for scenes built into the application; −1 for scenes from bundles.</summary>
    public int BuildNumber { get; }

    /// <summary>True from the end of its first enable pass until its unload is requested.</summary>
    public bool IsLoaded { get; internal set; }

    public IReadOnlyList<SceneObject> Roots => RootList;

    internal EngineHost Host { get; }

    internal List<SceneObject> RootList { get; } = [];

    /// <summary>Set when the scene is being unloaded: nothing in it is created or enabled any more.</summary>
    internal bool IsClosed { get; set; }

    /// <summary>Finds the first component of a type, root by root, depth first.</summary>
    public T? Find<T>(bool withInactive = false) where T : class
    {
        foreach (var root in RootList)
        {
            if (!root.IsDoomed && root.FindBelow<T>(withInactive) is { } found)
                return found;
        }
        return null;
    }

    public List<T> FindAll<T>(bool withInactive = false) where T : class
    {
        var found = new List<T>();
        Collect(found, withInactive);
        return found;
    }

    public override string ToString() => Name;

    internal void Collect<T>(List<T> into, bool withInactive) where T : class
    {
        foreach (var root in RootList)
        {
            if (!root.IsDoomed)
                root.CollectBelow(into, withInactive);
        }
    }

    /// <summary>Finds the first active match, depth first.</summary>
    internal SceneObject? FirstActive(Func<SceneObject, string, bool> fits, string text)
    {
        foreach (var root in RootList)
        {
            if (root.FirstActive(fits, text) is { } found)
                return found;
        }
        return null;
    }
}
