/*
 * Fills a BuildCache with one recording, cuts the kept file short and expects the next call to
 * return the whole sound again.
 */
namespace Marrowick.Content.Tests;

public sealed class RecordingTests : IDisposable
{
    private readonly DirectoryInfo m_Folder = Directory.CreateTempSubdirectory("marrowick-");

    public void Dispose() => m_Folder.Delete(recursive: true);

    [Fact]
    public void One_that_was_kept_and_then_cut_off_is_made_again()
    {
        var sound = new byte[5000];
        new Random(1).NextBytes(sound);
        Get();
        var file = Assert.Single(m_Folder.GetFiles()).FullName;
        File.WriteAllBytes(file, File.ReadAllBytes(file)[..2500]);

        Assert.Equal(sound, Assert.Single(Get()).File);

        // Each call makes a new BuildCache on the same folder, so nothing held in memory can hide
        // the damaged file.
        Recording[] Get() => new BuildCache(m_Folder.FullName)
            .Get("bell", "", () => [new Recording(sound, 1, Loops: false)], Recording.WriteAll, Recording.ReadAll);
    }
}
