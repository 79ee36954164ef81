using System.Runtime.InteropServices;
using SDL;

namespace Marrowick.Engine;

/// <summary>Information about the machine. The defaults are for tests.</summary>
public sealed class DeviceFacts
{
    private const int Megabyte = 1024 * 1024;

    /// <summary>Two-letter code, such as "en".</summary>
    public string Language { get; init; } = "en";

    public string Model { get; init; } = "Desktop";

    public string SystemName { get; init; } = "Test system";

    public string ProductName { get; init; } = "Marrowick";

    public string AppVersion { get; init; } = EngineVersion;

    public static string EngineVersion { get; } = typeof(DeviceFacts).Assembly.GetName().Version!.ToString(3);

    public int MemoryMegabytes { get; init; } = 8192;

    public Reachability Reachability => LookForNetwork();

    public Func<Reachability> LookForNetwork { private get; init; } = static () => Reachability.Local;

    public static DeviceFacts OfThisMachine() => new()
    {
        Language = FindLanguage(),
        SystemName = RuntimeInformation.OSDescription,
        MemoryMegabytes = (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes / Megabyte),
        LookForNetwork = Network.Look,
    };

    private static unsafe string FindLanguage()
    {
        try
        {
            using var wanted = SDL3.SDL_GetPreferredLocales();
            return wanted is { Count: > 0 } ? Marshal.PtrToStringUTF8((nint)wanted[0].language) ?? "en" : "en";
        }
        catch (DllNotFoundException)
        {
            // A game without a window does not need the SDL library; one with a window reports that it is missing.
            return "en";
        }
    }
}
