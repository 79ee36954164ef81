using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class AnimatorComponent : Cloneable, IComponent
{
    /// <summary>Null for the animator on the view's own object.</summary>
    public Animator? animator;
}
