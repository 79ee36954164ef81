namespace Marrowick.Game;

/// <summary>A currency amount on display has changed.</summary>
public sealed class ChangePlayerCurrencyEvent : GameSignal<ChangePlayerCurrencyEvent>;
