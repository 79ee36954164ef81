/*
 * Reports an outfit change in the closet with the item concerned and whether it is owned, so
 * observers can tell the cases apart.
 */
namespace Marrowick.Game;

public sealed class OnAvatarOutfitChangedinCloset(AvatarItem itemConfig, bool isOwned)
    : GameEvent<OnAvatarOutfitChangedinCloset>
{
    public readonly AvatarItem AvatarItemConfig = itemConfig;
    public readonly bool IsOwned = isOwned;

    public static void Post(AvatarItem itemConfig, bool isOwned) =>
        new OnAvatarOutfitChangedinCloset(itemConfig, isOwned).PostInternal(EVENT_ID);
}
