namespace Marrowick.Game;

public static class PlatformUtils
{
    /// <summary>Replaces "PLATFORM" in asset URLs.</summary>
    public static string GetPlatformDirectoryName() =>
        OperatingSystem.IsMacOS() ? "mac"
        : OperatingSystem.IsWindows() ? "pc"
        : "UNKNOWN_PLATFORM";

    /// <summary>Returns a mobile platform, as the server knows no desktops.</summary>
    public static string GetPlatformIdForServer() => "ios";
}
