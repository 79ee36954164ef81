using System.Text;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>What developers' tools write.</summary>
public static class WorkshopFiles
{
    private static readonly UTF8Encoding s_Encoding = new(encoderShouldEmitUTF8Identifier: false);

    /// <summary>Where files go unless a tool is told another folder.</summary>
    public static string Folder => Path.Combine(Runtime.Folders.Persistent, "workshop");

    /// <summary>Replaces a file of that name. The folder need not exist.</summary>
    /// <param name="name">A plain name: nothing is written outside of the folder.</param>
    /// <exception cref="ArgumentException">The name leads elsewhere.</exception>
    public static void Write(string folder, string name, string text)
    {
        if (!IsPlain(name))
            throw new ArgumentException($"\"{name}\" is not the name of a file.", nameof(name));
        Directory.CreateDirectory(folder);
        File.WriteAllText(Path.Combine(folder, name), text, s_Encoding);
    }

    /// <summary>Neither a path nor anything that one of the systems reads as more than a name.</summary>
    public static bool IsPlain(string name) =>
        name.Trim(' ', '.').Length > 0
        && !name.Any(static c => char.IsControl(c) || "/\\:*?\"<>|".Contains(c));
}
