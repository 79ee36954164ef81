using System.Runtime.InteropServices;

namespace Marrowick.Engine;

/// <summary>The libraries in <c>libraries.txt</c>, which the scripts in the root folder read as well.</summary>
internal static class SystemLibraries
{
    /// <summary>Returns the Debian packages of the missing libraries, and none on systems other than Linux.</summary>
    public static string[] MissingPackages(bool forWindows)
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
