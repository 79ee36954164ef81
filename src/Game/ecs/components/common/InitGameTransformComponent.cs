using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Initial values of the entity's <see cref="TransformComponent"/>.</summary>
[PlainView]
public sealed class InitGameTransformComponent : Cloneable, IComponent
{
    public Projection projection = new(null, Projection.Flags.AffectPosition);
    public InitMode position2dInitMode;
    public Position position;
    public InitMode scale2dInitMode;
    public Scale scale = Scale.Identity;
    public InitMode rotationInitMode;
    public Rotation rotation;

    public enum InitMode
    {
        /// <summary>Takes the values of the scene object.</summary>
        UseEditorWYSIWYGValue,

        UseSpecifiedValue,
    }
}
