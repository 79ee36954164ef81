/*
 * Coarse kind of an avatar item, derived from its category's name in AvatarItem.DoPostProcessing.
 */
namespace Marrowick.Game;

public sealed partial class AvatarItem
{
    public enum CategoryType
    {
        Torso,
        Accessory,
    }
}
