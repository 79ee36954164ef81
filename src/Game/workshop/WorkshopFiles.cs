using System.Text;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Files written by developer tools.</summary>
public static class WorkshopFiles
{
    private static readonly UTF8Encoding s_Encoding = new(encoderShouldEmitUTF8Identifier: false);

    /// <summary>Default output folder.</summary>
    public static string Folder => Path.Combine(Runtime.Folders.Persistent, "workshop");

    /// <summary>Overwrites an existing file, and creates the folder if necessary.</summary>
    /// <param name="name">File name without a path.</param>
    /// <exception cref="ArgumentException">The name contains a path or invalid characters.</exception>
    public static void Write(string folder, string name, string text)
    {
        if (!IsPlain(name))
            throw new ArgumentException($"\"{name}\" is not the name of a file.", nameof(name));
        Directory.CreateDirectory(folder);
        File.WriteAllText(Path.Combine(folder, name), text, s_Encoding);
    }

    /// <summary>Returns false for paths and for names with a special meaning on any supported system.</summary>
    public static bool IsPlain(string name) =>
        name.Trim(' ', '.').Length > 0
        && !name.Any(static c => char.IsControl(c) || "/\\:*?\"<>|".Contains(c));
}
