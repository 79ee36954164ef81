namespace Marrowick.Game;

/// <summary>Status codes in addition to those of HTTP.</summary>
public enum OrbanitStatusCode
{
    Undefined = 0,
    NoResponse = -1,

    /// <summary>Not sent because the session was inactive for too long.</summary>
    InactivityTimeout = -2,

    /// <summary>Understood but rejected by the server.</summary>
    UnprocessableEntity = 422,

    /// <summary>Game version too old.</summary>
    UpgradeRequired = 426,
}
