/*
 * Asks observers to refresh all avatar item slots, without further data.
 */
namespace Marrowick.Game;

public sealed class RefreshAllAvatarItemSlots : GameSignal<RefreshAllAvatarItemSlots>;
