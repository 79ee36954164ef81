/*
 * Requests account operations, whose outcome arrives through the callback, not a return value.
 */
namespace Marrowick.Game;

public interface IAccount
{
    void RequestAccountOperation(
        AccountAction action, AccountCallback callback, IReadOnlyDictionary<string, string>? extraIds);
}
