using Marrowick.Engine;

namespace Marrowick.Driver;

internal static class SaveCopy
{
    /// <summary>Copies the persistent files to new temporary folders, which the caller must remove.</summary>
    /// <exception cref="IOException">A game is using the files.</exception>
    public static Folders Of(Folders original)
    {
        var copy = Folders.Temporary();
        try
        {
            foreach (var file in Directory.EnumerateFiles(original.Persistent, "*", SearchOption.AllDirectories))
            {
                var target = Path.Combine(copy.Persistent, Path.GetRelativePath(original.Persistent, file));
                Directory.CreateDirectory(Path.GetDirectoryName(target)!);
                File.Copy(file, target);
            }
            return copy;
        }
        catch
        {
            copy.RemoveTemporary();
            throw;
        }
    }
}
