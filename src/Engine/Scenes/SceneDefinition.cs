namespace Marrowick.Engine;

/// <summary>A scene that can be loaded: where it comes from, and how its objects are made.</summary>
public abstract class SceneDefinition
{
    public abstract string Name { get; }

    public virtual string Path => Name;

    public virtual int BuildNumber => -1;

    /// <summary>Reads and decodes what the scene needs. Runs in a worker; an exception fails the load.</summary>
    public abstract void Prepare();

    /// <summary>Makes the roots as drafts. Data assets they refer to have come up when it returns.</summary>
    public abstract IReadOnlyList<SceneObject> Build();
}
