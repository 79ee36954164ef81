namespace Marrowick.Engine;

/// <summary>Life stages of a scene object.</summary>
public enum ObjectStage
{
    /// <summary>Under construction: can be changed, gets no hooks.</summary>
    Draft,

    /// <summary>Finished and copied from: cannot be changed, gets no hooks.</summary>
    Template,

    /// <summary>Belongs to a scene, or to the objects that outlive scenes.</summary>
    Live,
}
