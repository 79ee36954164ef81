namespace Marrowick.Engine.Tests;

/// <summary>A folder that goes with the test.</summary>
internal sealed class TemporaryFolder : IDisposable
{
    private readonly Folders m_Folders = Folders.Temporary();

    public Folders Folders => m_Folders;

    public string Path => m_Folders.Persistent;

    public string[] Names() => [.. Directory.GetFiles(Path).Select(f => System.IO.Path.GetFileName(f)).Order()];

    public void Dispose() => m_Folders.RemoveTemporary();
}
