using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Animation at the end of the shift.</summary>
[PlainView]
public sealed class LevelEndActionComponent : IComponent
{
    public Animator? animator;
    public string animationName = "";
}
