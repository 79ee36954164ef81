/*
 * Signals a changed invitee state; observers must read the state themselves.
 */
namespace Marrowick.Game;

public sealed class InviteeStateChanged : GameSignal<InviteeStateChanged>;
