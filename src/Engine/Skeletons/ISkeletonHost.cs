namespace Marrowick.Engine;

/// <summary>A component that shows a figure, in the world or on a canvas.</summary>
public interface ISkeletonHost
{
    Transform Transform { get; }

    /// <summary>The length of a unit of the figure in the space of the component.</summary>
    float Unit { get; }

    /// <summary>None until it was initialised with data.</summary>
    Skeleton? Skeleton { get; }

    AnimationState? State { get; }

    /// <summary>
    /// What this component draws instead of one of <see cref="SkeletonData.Materials"/>, which all figures of the data
    /// share.
    /// </summary>
    IDictionary<Material, Material> MaterialOverrides { get; }

    /// <summary>
    /// The pose is made and will be drawn. What is written to <see cref="Skeleton"/> now is seen after its
    /// <see cref="Skeleton.Place"/>.
    /// </summary>
    event Action? UpdateComplete;

    /// <summary>Makes the figure out of the data. By itself it happens when the component is created.</summary>
    /// <param name="overwrite">Begins anew; otherwise a figure that is there already just goes on.</param>
    void Initialise(bool overwrite);

    /// <summary>Moves on beside the usual course of time; 0 shows at once what was set.</summary>
    void UpdateBy(float seconds);
}
