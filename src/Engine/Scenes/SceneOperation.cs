namespace Marrowick.Engine;

/// <summary>
/// A load or unload in progress. It finishes in the scene stage of a later frame, never inside the request.
/// </summary>
public sealed class SceneOperation
{
    internal SceneOperation(Scene scene, SceneDefinition? definition, SceneLoadMode mode)
    {
        Scene = scene;
        Definition = definition;
        Mode = mode;
    }

    public Scene Scene { get; }

    /// <summary>From 0 to 1.</summary>
    public float Progress => IsDone ? 1 : IsPrepared ? 0.9f : 0;

    public bool IsDone { get; private set; }

    /// <summary>True when the scene could not be read. All else is unchanged.</summary>
    public bool HasFailed { get; private set; }

    /// <summary>Null for an unload.</summary>
    internal SceneDefinition? Definition { get; }

    internal SceneLoadMode Mode { get; }

    internal bool IsPrepared { get; set; }

    internal Exception? Fault { get; set; }

    internal void End(bool failed = false)
    {
        HasFailed = failed;
        IsDone = true;
    }
}
