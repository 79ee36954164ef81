namespace Marrowick.Engine;

public enum SceneLoadMode
{
    /// <summary>Replaces all loaded scenes.</summary>
    Single,

    /// <summary>Adds to the loaded scenes.</summary>
    Additive,
}
