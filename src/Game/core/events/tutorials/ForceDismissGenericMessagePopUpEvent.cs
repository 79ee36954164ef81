/*
 * Signals that a generic message pop-up must be dismissed, without naming which.
 */
namespace Marrowick.Game;

public sealed class ForceDismissGenericMessagePopUpEvent : GameSignal<ForceDismissGenericMessagePopUpEvent>;
