namespace Marrowick.Game;

/// <summary>Questions about the calls under way, and what becomes of those that fail.</summary>
public static class HttpUtils
{
    /// <summary>Whether the player has to wait for none of them.</summary>
    public static bool CanAllRequestFailSilently() => true;

    public static bool AreRequestsActiveOrPending() => false;

    /// <summary>
    /// A success handler for answers that did what was asked. All others go the way of a failed call, with
    /// <see cref="OrbanitStatusCode.UnprocessableEntity"/>.
    /// </summary>
    public static SuccessHandler IfSuccessful<T>(Action<HttpRequest, T> onSuccess) where T : BaseSuccessResponse =>
        (request, response) =>
        {
            var answer = (T)response;
            if (answer.WasSuccessful)
                onSuccess(request, answer);
            else
                request.OnFailure?.Invoke(
                    request, (long)OrbanitStatusCode.UnprocessableEntity, answer.DebugMessage);
        };
}
