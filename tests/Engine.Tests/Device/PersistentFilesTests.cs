/*
 * Checks the store of named files in a folder of its own: reading, replacing and deleting, which
 * names it accepts, and what a failed or killed write leaves behind. Each test works in a fresh
 * temporary folder and looks at the real directory as well as at the answers of PersistentFiles.
 */
using System.Text;

namespace Marrowick.Engine.Tests;

public sealed class PersistentFilesTests : IDisposable
{
    private readonly TemporaryFolder m_Folder = new();
    private readonly PersistentFiles m_Files;

    public PersistentFilesTests() => m_Files = new PersistentFiles(m_Folder.Path);

    public void Dispose() => m_Folder.Dispose();

    [Fact]
    public void A_file_is_made_exchanged_and_deleted()
    {
        Assert.Null(m_Files.Read("/savedata_17"));
        m_Files.Write("/savedata_17", "a long first content"u8);
        // The name without the slash means the same file. The shorter content would show a tail of
        // the first if the file were overwritten in place without being cut.
        m_Files.Write("savedata_17", "second"u8);

        Assert.Equal("second", Encoding.UTF8.GetString(m_Files.Read("/savedata_17")!));
        Assert.Equal(["savedata_17"], m_Folder.Names());
        Assert.True(m_Files.Delete("savedata_17"));
        Assert.False(m_Files.Exists("savedata_17"));
        Assert.False(m_Files.Delete("savedata_17"));
    }

    [Theory]
    [InlineData("")]
    [InlineData("/")]
    [InlineData("//etc/passwd")]
    [InlineData("savedata_/../../other")]
    [InlineData("..")]
    [InlineData("a/./b")]
    [InlineData("a\\..\\..\\b")]
    [InlineData("C:\\b")]
    [InlineData("a:b")]
    [InlineData("a\0b")]
    [InlineData("folder/")]
    public void A_name_that_could_lead_elsewhere_is_refused(string name)
    {
        // One leading slash is allowed, as above, but a second one is refused.
        Assert.Throws<ArgumentException>(() => m_Files.Write(name, "x"u8));
        Assert.Throws<ArgumentException>(() => m_Files.Delete(name));
    }

    [Fact]
    public void A_write_that_fails_leaves_nothing_half_done()
    {
        Directory.CreateDirectory(Path.Combine(m_Folder.Path, "taken"));

        Assert.ThrowsAny<SystemException>(() => m_Files.Write("taken", "x"u8));
        // Names lists files and not folders, so the folder "taken" does not count here; an
        // unfinished file would.
        Assert.Empty(m_Folder.Names());
    }

    [Fact]
    public void The_next_run_clears_away_what_a_killed_one_was_writing()
    {
        m_Files.Write("kept", "x"u8);
        File.WriteAllText(Path.Combine(m_Folder.Path, "kept.4711.unfinished"), "ha");

        // Building the store is what clears the leftovers.
        _ = new PersistentFiles(m_Folder.Path);
        Assert.Equal(["kept"], m_Folder.Names());
    }
}
