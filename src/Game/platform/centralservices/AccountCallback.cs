/*
 * Receives the status that answers a requested account operation.
 */
namespace Marrowick.Game;

public delegate void AccountCallback(AccountStatus status);
