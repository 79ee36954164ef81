using System.Runtime.InteropServices;

namespace Marrowick.Engine;

/// <summary>Libraries of the system that the game needs.</summary>
public static class SystemLibraries
{
    /// <summary>Call it before anything computes a checksum: without OpenSSL, .NET ends the process there.</summary>
    /// <exception cref="MissingPlatformException">There is no OpenSSL.</exception>
    public static void RequireOpenSsl()
    {
        string?[] versions = ["3", "1.1", Environment.GetEnvironmentVariable("CLR_OPENSSL_VERSION_OVERRIDE")];
        if (OperatingSystem.IsLinux()
            && !Array.Exists(versions, static version => NativeLibrary.TryLoad($"libssl.so.{version}", out _)))
            throw new MissingPlatformException(
                "OpenSSL is missing. On Debian or Ubuntu, install it: sudo apt-get install openssl")
            {
                TextId = "Packages", Subject = "openssl",
            };
    }

    /// <summary>
    /// Returns the Debian packages of the missing libraries in <c>libraries.txt</c>, which the scripts in the root folder
    /// read as well. Returns none on systems other than Linux.
    /// </summary>
    internal static string[] MissingPackages(bool forWindows)
    {
        if (!OperatingSystem.IsLinux())
            return [];
        using var list = new StreamReader(typeof(SystemLibraries).Assembly.GetManifestResourceStream("libraries.txt")!);
        return
        [
            .. from line in list.ReadToEnd().Split('\n')
               let words = line.Split(' ')
               where words[0] == "pictures" || (forWindows && words[0] == "windows")
               where !NativeLibrary.TryLoad(words[1], out _)
               select words[2],
        ];
    }
}
