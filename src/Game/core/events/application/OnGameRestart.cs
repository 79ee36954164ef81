namespace Marrowick.Game;

public sealed class OnGameRestart : GameSignal<OnGameRestart>;
