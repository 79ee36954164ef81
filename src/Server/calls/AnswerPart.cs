namespace Marrowick.Server;

internal enum AnswerPart
{
    /// <summary>Each answer to a player who has logged in: for news, such as progress of quests.</summary>
    Every,

    Login,

    /// <summary>The player's own record, which goes out at login and with some other answers.</summary>
    Player,

    /// <summary>Rows and constants that take the place of those of the configuration.</summary>
    Overrides,
}
