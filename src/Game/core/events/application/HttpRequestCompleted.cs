/*
 * Reports a finished HTTP request to observers, successful or not: IsSuccess tells the two apart,
 * and the request and response code come with it.
 */
namespace Marrowick.Game;

public sealed class HttpRequestCompleted(bool isSuccess, HttpRequest request, int responseCode)
    : GameEvent<HttpRequestCompleted>
{
    public readonly bool IsSuccess = isSuccess;
    public readonly HttpRequest Request = request;
    public readonly int ResponseCode = responseCode;

    public static void Post(bool isSuccess, HttpRequest request, int responseCode) =>
        new HttpRequestCompleted(isSuccess, request, responseCode).PostInternal(EVENT_ID);
}
