namespace Marrowick.Game;

/// <summary>What a call can end with beside the usual HTTP statuses.</summary>
public enum OrbanitStatusCode
{
    Undefined = 0,
    NoResponse = -1,

    /// <summary>The session has idled too long, so the call was not sent.</summary>
    InactivityTimeout = -2,

    /// <summary>The server has understood, and says no.</summary>
    UnprocessableEntity = 422,

    /// <summary>The game is too old.</summary>
    UpgradeRequired = 426,
}
