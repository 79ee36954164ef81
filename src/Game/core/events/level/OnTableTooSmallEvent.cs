namespace Marrowick.Game;

/// <summary>The next party has been sent to a table with too few chairs.</summary>
public sealed class OnTableTooSmallEvent : GameSignal<OnTableTooSmallEvent>;
