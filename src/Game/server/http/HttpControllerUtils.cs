using System.Text.Json;
using Marrowick.Engine;

namespace Marrowick.Game;

public static class HttpControllerUtils
{
    /// <summary>Tolerance in milliseconds when comparing server times with the local clock.</summary>
    public const int kServerTimeLeniencyAdjustment_MS = 1500;

    public const float kServerTimeLeniencyAdjustment_Seconds = 1.5f;

    /// <summary>Sends the request, or answers it from a built-in file if developers have enabled that.</summary>
    /// <param name="ignoreTimeout">Send it even after the inactivity timeout.</param>
    public static void ApiRequest(HttpRequest request, string mockResponseFilePath, bool ignoreTimeout = false)
    {
        if (LocalDevSettingsController.Instance.GetUseLocalConfigFile())
            DoMockApiCall(request, mockResponseFilePath);
        else
            SessionManager.Instance.ApiRequest(request, ignoreTimeout);
    }

    /// <summary>Returns null and logs an error when the file is missing or not a JSON object.</summary>
    public static Dictionary<string, object?>? LoadMockResponseFile(string path)
    {
        try
        {
            var text = Runtime.Bundles.BuiltIn.Contains(path) ? Runtime.Bundles.BuiltIn.Load<TextAsset>(path) : null;
            if (text != null)
                return Json.Parse(text.Text) as Dictionary<string, object?> ?? throw new JsonException("No object.");
            ReportMissing(path, null);
        }
        catch (JsonException fault)
        {
            DebugUtils.LogError(
                $"HttpControllerUtils: Failed to parse json for mock http response file at path '{path}'!",
                forwardedException: fault);
        }
        catch (Exception fault)
        {
            ReportMissing(path, fault);
        }
        return null;
    }

    /// <summary>Answers the request from a built-in file, without sending anything or changing the session.</summary>
    public static void DoMockApiCall(HttpRequest mockRequest, string mockResponseFilePath)
    {
        const int NoResponse = (int)OrbanitStatusCode.NoResponse;
        try
        {
            if (LoadMockResponseFile(mockResponseFilePath) is not { } members)
            {
                mockRequest.OnFailure?.Invoke(
                    mockRequest, NoResponse,
                    $"Failed to load or parse mock response file at path '{mockResponseFilePath}'!");
                return;
            }
            var response = (HttpResponse)Activator.CreateInstance(mockRequest.ResponseType)!;
            try
            {
                response.Init(mockRequest, members);
            }
            catch (Exception fault) when (mockRequest.OnFailure is not null)
            {
                var message = $"Failed to parse mock response params read from file '{mockResponseFilePath}'!";
                DebugUtils.LogError(message, forwardedException: fault);
                mockRequest.OnFailure(
                    mockRequest, NoResponse, $"{message}\nException details follow:\n{fault}");
                return;
            }
            mockRequest.OnSuccess?.Invoke(mockRequest, response);
        }
        catch (Exception fault)
        {
            DebugUtils.LogError(
                "HttpControllerUtils: an uncaught exception occurred while doing a mock api call using response file "
                + $"at path '{mockResponseFilePath}'!",
                forwardedException: fault);
        }
    }

    private static void ReportMissing(string path, Exception? fault) => DebugUtils.LogError(
        $"HttpControllerUtils: Failed to load mock http response file at path '{path}'! "
        + "Does it exist among the built-in resources?",
        forwardedException: fault);
}
