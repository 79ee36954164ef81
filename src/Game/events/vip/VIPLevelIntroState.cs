namespace Marrowick.Game;

/// <summary>What happens on the screen of the VIP levels.</summary>
public enum VIPLevelIntroState
{
    Idle = 0,

    /// <summary>It is shown for the first time in a session.</summary>
    Intro = 1,
    Reenter = 2,

    /// <summary>Nell jumps to the next pillar.</summary>
    Advance = 3,

    /// <summary>She slides back to the start.</summary>
    Fail = 4,
    Reward = 5,
    EndSession = 6,
    Outro = 7,
}
