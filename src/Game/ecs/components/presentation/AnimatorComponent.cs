using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class AnimatorComponent : Cloneable, IComponent
{
    /// <summary>If none is authored, the view takes that of its own object.</summary>
    public Animator? animator;
}
