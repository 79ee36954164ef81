namespace Marrowick.Game;

public enum TransitionState
{
    Hidden,

    /// <summary>It closes over the game.</summary>
    Intro,
    Shown,

    /// <summary>It opens again.</summary>
    Outro,
}
