namespace Marrowick.Game;

public static class PlatformUtils
{
    /// <summary>Stands for "PLATFORM" in addresses of assets.</summary>
    public static string GetPlatformDirectoryName() =>
        OperatingSystem.IsMacOS() ? "mac"
        : OperatingSystem.IsWindows() ? "pc"
        : "UNKNOWN_PLATFORM";

    /// <summary>The server knows no desktops.</summary>
    public static string GetPlatformIdForServer() => "ios";
}
