/*
 * Tells observers that an avatar collection set has changed, and passes the collection's id.
 */
namespace Marrowick.Game;

public sealed class AvatarCollectionSetChanged(int collectionId) : GameEvent<AvatarCollectionSetChanged>
{
    public readonly int AvatarCollectionId = collectionId;

    public static void Post(int collectionId) => new AvatarCollectionSetChanged(collectionId).PostInternal(EVENT_ID);
}
