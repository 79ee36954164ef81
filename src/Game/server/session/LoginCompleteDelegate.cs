/*
 * Hands the outcome of a login to whoever started it.
 */
namespace Marrowick.Game;

public delegate void LoginCompleteDelegate(
    bool successful, LoginRequest? request, LoginResponse? response, string errorMessage);
