/*
 * Reports how a login ended; on failure the response is null.
 */
namespace Marrowick.Game;

public delegate void LoginCompleteDelegate(
    bool successful, HttpRequest? request, LoginResponse? response, string errorMessage);
