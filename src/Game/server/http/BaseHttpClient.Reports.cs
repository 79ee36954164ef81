using System.Net;
using System.Text;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Error reporting: which handlers are called, and how errors are grouped.</summary>
public abstract partial class BaseHttpClient
{
    private const int LongestAudit = 1024;
    private const string ApiMark = "/api/";

    /// <summary>
    /// Calls the request's own handler first. Unless that marks the failure as handled, informs the player and writes
    /// to the log.
    /// </summary>
    internal void ReportFailure(HttpRequest request, int responseCode, string responseText)
    {
        DebugUtils.LogCrashBreadcrumb($"Http.Failure.{GetTargetUrl(request.Path)}");
        request.WasFailureHandled = false;
        var session = SessionSecurityProcessor;
        // Without a response, a held request may still succeed on a retry.
        if (responseCode != NoResponse || request != m_LastFailedRequestForRetry)
            Tell(request, responseCode, responseText);
        if (request.WasFailureHandled)
        {
            Release(request);
            return;
        }
        // Skip this if the handler has restarted the game, as the failure belongs to the old session.
        if (SessionSecurityProcessor == session)
            InvokeUtils.ProtectedInvoke(() => OnFailureBase?.Invoke(request, responseCode, responseText));
        if (!request.WasFailureHandled)
            LogResponseError(request, responseCode, responseText);
    }

    /// <summary>Returns the name of an HTTP status code or of one of the game's own.</summary>
    public static string GetStatusName(int code) =>
        Enum.IsDefined((HttpStatusCode)code) ? ((HttpStatusCode)code).ToString()
        : Enum.IsDefined((OrbanitStatusCode)code) ? ((OrbanitStatusCode)code).ToString()
        : code < 0 ? $"Negative{-(long)code}"
        : code.ToString();

    /// <summary>Formats path and status like a method name, by which reports are grouped.</summary>
    internal static string FormatResponseMethodName(string targetUrl, int code, string message)
    {
        var name = new StringBuilder(nameof(LibraryHttpClient)).Append('.');
        var start = targetUrl.IndexOf(ApiMark, StringComparison.Ordinal);
        var path = start < 0 ? "" : targetUrl[(start + ApiMark.Length)..];
        var isAfterSlash = false;
        foreach (var c in path.TakeWhile(static c => c != '?'))
        {
            if (c == '/')
            {
                isAfterSlash = true;
                continue;
            }
            if (isAfterSlash)
            {
                if (!char.IsLetter(c) && c != '_')
                    break;
                name.Append('_');
                isAfterSlash = false;
            }
            if (char.IsLetterOrDigit(c) || c == '_')
                name.Append(c);
        }
        name.Append("_code_").Append(GetStatusName(code));
        if (message.IndexOf("Payload security", StringComparison.OrdinalIgnoreCase) > 0)
            name.Append("_security");
        return name.ToString();
    }

    /// <summary>Resumes the queue after a failure that was handled.</summary>
    private void Release(HttpRequest request)
    {
        if (m_LastFailedRequestForRetry != request)
            return;
        m_LastFailedRequestForRetry = null;
        m_IsPaused = false;
    }

    private void LogResponseError(HttpRequest request, int responseCode, string responseText)
    {
        var url = GetTargetUrl(request.Path);
        var message = $"Error for request to \"{url}\" with response code: {responseCode}, "
            + $"rtt={Runtime.Clock.RealTime - request.DebugTimeLaunched:F3} and response= {Json.HideSecrets(responseText)} "
            + $"requestAudit={request.Audit(LongestAudit)}";
        DebugUtils.LogError(message, blamedMethodName: FormatResponseMethodName(url, responseCode, message));
    }
}
