namespace Marrowick.Server;

internal enum AnswerPart
{
    /// <summary>Every answer to a logged-in player: for news such as quest progress.</summary>
    Every,

    Login,

    /// <summary>What a shift can open. Sent at login too.</summary>
    AfterShift,

    /// <summary>The player's record, sent at login and with some other answers.</summary>
    Player,

    /// <summary>Rows and constants that replace those of the configuration.</summary>
    Overrides,
}
