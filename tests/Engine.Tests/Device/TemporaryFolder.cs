/*
 * Gives a test its own persistent folder; Names returns sorted file names without subfolders, and
 * throws while the folder does not exist.
 */
namespace Marrowick.Engine.Tests;

/// <summary>Folder that is deleted after the test.</summary>
internal sealed class TemporaryFolder : IDisposable
{
    public Folders Folders { get; } = Folders.Temporary();

    public string Path => Folders.Persistent;

    public string[] Names() => [.. Directory.GetFiles(Path).Select(f => System.IO.Path.GetFileName(f)).Order()];

    public void Dispose() => Folders.RemoveTemporary();
}
