namespace Marrowick.Game;

/// <summary>Phases of the VIP level screen.</summary>
public enum VIPLevelIntroState
{
    Idle = 0,

    /// <summary>First time that the screen is shown in a session.</summary>
    Intro = 1,
    Reenter = 2,

    /// <summary>Nell jumps to the next pillar.</summary>
    Advance = 3,

    /// <summary>Nell slides back to the start.</summary>
    Fail = 4,
    Reward = 5,
    EndSession = 6,
    Outro = 7,
}
