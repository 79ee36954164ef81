namespace Marrowick.Engine;

/// <summary>Where a scene object stands between being written and being played.</summary>
public enum ObjectStage
{
    /// <summary>Being built or filled; free to change, no hooks.</summary>
    Draft,

    /// <summary>Finished as a pattern for copies; unchangeable, no hooks.</summary>
    Template,

    /// <summary>Part of a scene, or of the objects that outlive scenes.</summary>
    Live,
}
