/*
 * Holds the animation that displays the chain number, null until assigned.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

[PlainView]
public sealed class ChainBonusHUDComponent : IComponent
{
    public AFlashAnimController? chainNumberAnim;
}
