namespace Marrowick.Game;

public enum TransitionState
{
    Hidden,

    /// <summary>The screen closes over the game.</summary>
    Intro,
    Shown,

    /// <summary>The screen opens again.</summary>
    Outro,
}
