namespace Marrowick.Engine;

/// <summary>A scene that can be loaded.</summary>
public abstract class SceneDefinition
{
    public abstract string Name { get; }

    public virtual string Path => Name;

    public virtual int BuildNumber => -1;

    /// <summary>Reads and decodes what the scene needs. Runs on a worker thread; an exception fails the load.</summary>
    public abstract void Prepare();

    /// <summary>Creates the roots as drafts. The data assets that they refer to are ready when it returns.</summary>
    public abstract IReadOnlyList<SceneObject> Build();
}
