namespace Marrowick.Engine;

/// <summary>A component that shows a skeleton, in the world or on a canvas.</summary>
public interface ISkeletonHost
{
    Transform Transform { get; }

    /// <summary>Length of a skeleton unit in the component's space.</summary>
    float Unit { get; }

    /// <summary>Null until it is initialised with data.</summary>
    Skeleton? Skeleton { get; }

    AnimationState? State { get; }

    /// <summary>Replacements for <see cref="SkeletonData.Materials"/>, for this component only.</summary>
    IDictionary<Material, Material> MaterialOverrides { get; }

    /// <summary>
    /// Raised when the pose is complete and before it is drawn. Changes to <see cref="Skeleton"/> become visible after
    /// a call to <see cref="Skeleton.Place"/>.
    /// </summary>
    event Action? UpdateComplete;

    /// <summary>Creates the skeleton. Called automatically when the component is created.</summary>
    /// <param name="overwrite">True replaces an existing skeleton; otherwise that is kept.</param>
    void Initialise(bool overwrite);

    /// <summary>Advances the animation by extra time; 0 applies changes at once.</summary>
    void UpdateBy(float seconds);
}
