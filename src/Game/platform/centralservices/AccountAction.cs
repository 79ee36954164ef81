/*
 * Names the account operations, whose numbers cross the bridge as integers and must therefore stay
 * fixed.
 */
namespace Marrowick.Game;

public enum AccountAction
{
    QUERY = 0,
    DELETE = 1,
    CANCEL_DELETE = 2,
}
