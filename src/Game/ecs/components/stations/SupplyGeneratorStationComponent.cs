using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Station that works while the heroine stands at it.</summary>
[PlainView]
public sealed class SupplyGeneratorStationComponent : Cloneable, IComponent
{
    public string avatarAnimationName = "";
    public bool avatarFlipX;
    public string supplyProcessingSfxLoop = "";
    public string supplyCreatedSfx = "";
}
