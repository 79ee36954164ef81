using System.Text;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Saves responses as files for inspection, and can answer requests from them.</summary>
public static class HttpResponseSnapshotter
{
    private const string Folder = "/ResponseSnapshots/";
    private const string UseKey = "kUseResponseSnapshots";
    private const string SaveKey = "kSaveResponseSnapshots";

    /// <summary>Always false: the game must use live responses.</summary>
    public static bool GetCanUseSnapshots() => false;

    /// <summary>Always false: the game does not store responses.</summary>
    public static bool GetCanSaveSnapshots() => false;

    public static void SetCanUseSnapshots(bool value) => Store(UseKey, value);

    public static void SetCanSaveSnapshots(bool value) => Store(SaveKey, value);

    /// <summary>Relative to the persistent data folder.</summary>
    public static string GetJsonFilePathForRequest(HttpRequest request)
    {
        var nameStart = request.Path.LastIndexOf('/') + 1;
        var folders = request.SnapshotParams.Select(static parameter => $"{parameter.Key}_{parameter.Value}/");
        return $"{Folder}{request.Path[..nameStart]}{string.Concat(folders)}{request.Path[nameStart..]}.json";
    }

    /// <exception cref="ArgumentException">A parameter would place the file outside of the folder.</exception>
    public static void Save(HttpRequest request, HttpResponse response) =>
        Runtime.Files.Write(GetJsonFilePathForRequest(request), Encoding.UTF8.GetBytes(response.GetText()));

    /// <summary>Returns null when there is no saved response.</summary>
    public static string? Load(HttpRequest request) =>
        Runtime.Files.Read(GetJsonFilePathForRequest(request)) is { } content ? Encoding.UTF8.GetString(content) : null;

    public static bool GetIsRequestInit(HttpRequest request) => request.Path == "game/init";

    public static bool GetIsRequestLogin(HttpRequest request) => request.Path == "game/player/login";

    /// <summary>Excludes requests that start a session.</summary>
    public static bool GetCanLoadSnapshotForQueuedRequest(HttpRequest request) =>
        !GetIsRequestInit(request) && !GetIsRequestLogin(request);

    private static void Store(string key, bool value)
    {
        Runtime.Preferences.SetInteger(key, value ? 1 : 0);
        Runtime.Preferences.Flush();
    }
}
