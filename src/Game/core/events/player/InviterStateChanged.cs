/*
 * Signals a changed inviter state; observers must read the state themselves.
 */
namespace Marrowick.Game;

public sealed class InviterStateChanged : GameSignal<InviterStateChanged>;
