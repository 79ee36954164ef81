namespace Marrowick.Game;

/// <summary>For scene objects and others that are no managers, which have <see cref="ASingleton.ForgetPlayer"/>.</summary>
public sealed class OnGameRestart : GameSignal<OnGameRestart>;
