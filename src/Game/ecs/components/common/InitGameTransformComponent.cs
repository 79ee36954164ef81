using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>What the entity's <see cref="TransformComponent"/> begins with.</summary>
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
        /// <summary>As the object stands in the scene.</summary>
        UseEditorWYSIWYGValue,

        UseSpecifiedValue,
    }
}
