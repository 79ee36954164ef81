/*
 * Asks observers to update the badge on the avatar map button.
 */
namespace Marrowick.Game;

public sealed class AvatarMapButtonBadgeUpdateEvent : GameSignal<AvatarMapButtonBadgeUpdateEvent>;
