namespace Marrowick.Engine;

public enum SceneLoadMode
{
    /// <summary>Takes the place of all scenes that are there.</summary>
    Single,

    /// <summary>Joins the scenes that are there.</summary>
    Additive,
}
