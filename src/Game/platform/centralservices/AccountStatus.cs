/*
 * Carries the outcome of an account operation to its callback.
 */
namespace Marrowick.Game;

public readonly record struct AccountStatus(
    string? Status, AccountStatus.ErrorCode Code, string? Error, IReadOnlyDictionary<string, string>? Extra)
{
    /// <summary>
    /// The codes cross the bridge as integers, so their values must stay fixed. Success is 0, so a
    /// default AccountStatus reads as successful.
    /// </summary>
    public enum ErrorCode
    {
        Success = 0,
        ErrorNotConnectedToInternet = 1000,
        ErrorInternal = 1001,
        ErrorBadRequest = 4000,
        ErrorRequestTimedOut = 4003,
        ErrorAlreadyInPending = 4009,
        ErrorCancelDeletion = 4012,
        ErrorInvalidJsonResponse = 5000,
    }
}
