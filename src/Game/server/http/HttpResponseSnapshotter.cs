using System.Text;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Keeps answers in files, so that developers can look at them, or have a request answered by one again.</summary>
public static class HttpResponseSnapshotter
{
    private const string Folder = "/ResponseSnapshots/";
    private const string UseKey = "kUseResponseSnapshots";
    private const string SaveKey = "kSaveResponseSnapshots";

    /// <summary>Never, whatever is stored: the game lives on what its server says now.</summary>
    public static bool GetCanUseSnapshots() => false;

    /// <inheritdoc cref="GetCanUseSnapshots"/>
    public static bool GetCanSaveSnapshots() => false;

    public static void SetCanUseSnapshots(bool value) => Store(UseKey, value);

    public static void SetCanSaveSnapshots(bool value) => Store(SaveKey, value);

    /// <summary>Below the folder of all files that outlive the run.</summary>
    public static string GetJsonFilePathForRequest(HttpRequest request)
    {
        var nameStart = request.Path.LastIndexOf('/') + 1;
        var folders = request.SnapshotParams.Select(static parameter => $"{parameter.Key}_{parameter.Value}/");
        return $"{Folder}{request.Path[..nameStart]}{string.Concat(folders)}{request.Path[nameStart..]}.json";
    }

    /// <exception cref="ArgumentException">A parameter makes a path that leads elsewhere.</exception>
    public static void Save(HttpRequest request, HttpResponse response) =>
        Runtime.Files.Write(GetJsonFilePathForRequest(request), Encoding.UTF8.GetBytes(response.GetText()));

    /// <summary>Null when there is none.</summary>
    public static string? Load(HttpRequest request) =>
        Runtime.Files.Read(GetJsonFilePathForRequest(request)) is { } content ? Encoding.UTF8.GetString(content) : null;

    public static bool GetIsRequestInit(HttpRequest request) => request.Path == "game/init";

    public static bool GetIsRequestLogin(HttpRequest request) => request.Path == "game/player/login";

    /// <summary>A session has to begin for real.</summary>
    public static bool GetCanLoadSnapshotForQueuedRequest(HttpRequest request) =>
        !GetIsRequestInit(request) && !GetIsRequestLogin(request);

    private static void Store(string key, bool value)
    {
        Runtime.Preferences.SetInteger(key, value ? 1 : 0);
        Runtime.Preferences.Flush();
    }
}
