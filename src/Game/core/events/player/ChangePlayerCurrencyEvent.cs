namespace Marrowick.Game;

/// <summary>An amount that the player sees has changed.</summary>
public sealed class ChangePlayerCurrencyEvent : GameSignal<ChangePlayerCurrencyEvent>;
