using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Played when the shift is over.</summary>
[PlainView]
public sealed class LevelEndActionComponent : IComponent
{
    public Animator? animator;
    public string animationName = "";
}
