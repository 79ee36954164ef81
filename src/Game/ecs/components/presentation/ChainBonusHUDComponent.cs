using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class ChainBonusHUDComponent : IComponent
{
    public FlashAnimController? chainNumberAnim;
}
