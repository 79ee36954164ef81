/*
 * Tells observers which avatar set the change concerns and its direction: Equipped is true for
 * putting it on, false for taking it off.
 */
namespace Marrowick.Game;

/// <summary>An outfit was put on or taken off.</summary>
public sealed class AvatarSetEquippedEvent(AvatarSet avatarSet, bool equipped) : GameEvent<AvatarSetEquippedEvent>
{
    public readonly bool Equipped = equipped;

    public AvatarSet GetAvatarSet { get; } = avatarSet;

    public static void Post(AvatarSet avatarSet, bool equipped) =>
        new AvatarSetEquippedEvent(avatarSet, equipped).PostInternal(EVENT_ID);
}
