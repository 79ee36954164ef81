/*
 * Asks observers to disable the avatar slideout, without further data.
 */
namespace Marrowick.Game;

public sealed class DisableAvatarSlideoutEvent : GameSignal<DisableAvatarSlideoutEvent>;
