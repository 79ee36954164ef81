/*
 * Checks that a bundle fetched from a server is kept as a file named by bundle and hash, and that
 * damaged data is thrown away. The constructor writes a real bundle, keeps its bytes for the test
 * server to send and takes its hash from the manifest. Open steps frames until the request has
 * ended, whether it succeeded or not.
 */
using System.Text;

namespace Marrowick.Engine.Tests;

public sealed class BundleCacheTests : EngineTest
{
    private const string Name = "bundle_notes";

    private readonly string m_Hash;
    private readonly byte[] m_File;

    public BundleCacheTests()
    {
        var folder = Path.Combine(Host.Folders.Cache, "served");
        var content = new ContentWriter();
        content.Bundle(Name).Add("Note", new TextAsset("la"));
        content.Save(folder);
        m_File = File.ReadAllBytes(Path.Combine(folder, Name));
        var manifest = Host.Bundles.OpenNow(Path.Combine(folder, BundleManifest.BundleName))!;
        m_Hash = manifest.Load<BundleManifest>(BundleManifest.AssetName)!.HashOf(Name)!;
    }

    private string[] Kept => [.. Directory.GetFiles(Path.Combine(Host.Folders.Cache, "bundles")).Select(Path.GetFileName)!];

    [Fact]
    public void What_was_fetched_once_is_opened_from_its_file_and_takes_the_place_of_older_ones()
    {
        using var server = new TestServer((_, stream) => Send(stream, m_File));
        var older = Path.Combine(Host.Folders.Cache, "bundles", $"{Name}-{new string('0', 32)}");
        // Begins with the same bundle name but belongs to another bundle, so the clearing of older
        // files must pass it by.
        var other = $"{Name}_more-{new string('0', 32)}";
        Directory.CreateDirectory(Path.GetDirectoryName(older)!);
        File.WriteAllText(older, "");
        File.WriteAllText(Path.Combine(Path.GetDirectoryName(older)!, other), "");

        var fetched = Open(server);
        Assert.Equal(("la", m_File.Length, 1), (TextIn(fetched), fetched.BytesReceived, fetched.Progress));
        // Closed first, so that the second request has to open the bundle again. It receives 0
        // bytes, and the server still counts one request.
        Host.Bundles.Close(fetched.Result!, withObjects: true);
        var again = Open(server);

        Assert.Equal(("la", 0), (TextIn(again), again.BytesReceived));
        Assert.Single(server.Requests);
        Assert.Equal([$"{Name}-{m_Hash}", other], Kept.Order(StringComparer.Ordinal));
    }

    [Fact]
    public void Damage_is_fetched_again_and_never_kept()
    {
        // The first request uses two answers, a cut one and a whole one. The second finds the
        // rubbish on disk, gets noise and another cut answer, and gives up. The last answer serves
        // the third request.
        var answers = new Queue<byte[]>([m_File[..^9], m_File, Encoding.UTF8.GetBytes("noise"), m_File[..^9], m_File]);
        using var server = new TestServer((_, stream) => Send(stream, answers.Dequeue(), m_File.Length));

        var first = Open(server);
        Assert.Equal("la", TextIn(first));
        Host.Bundles.Close(first.Result!, withObjects: true);
        File.WriteAllText(Path.Combine(Host.Folders.Cache, "bundles", Kept.Single()), "rubbish");

        // Two damaged transfers end the request. The next request starts again.
        Assert.Null(Open(server).Result);
        Assert.Empty(Kept);
        Assert.Equal("la", TextIn(Open(server)));
    }

    [Theory]
    [InlineData("../bundle_notes")]
    [InlineData("a/b")]
    public void Names_that_are_no_plain_file_names_are_refused(string name) =>
        Assert.Throws<ArgumentException>(() => Host.BundleCache.Holds(name, m_Hash));

    private static string? TextIn(LoadOperation<Bundle> operation) => operation.Result?.Load<TextAsset>("Note")?.Text;

    /// <summary>
    /// Writes a bare HTTP answer. A length above that of the content announces bytes that never
    /// come, which imitates a broken transfer.
    /// </summary>
    private static async Task Send(Stream stream, byte[] content, int? length = null)
    {
        await stream.WriteAsync(Encoding.UTF8.GetBytes($"HTTP/1.1 200 OK\r\nContent-Length: {length ?? content.Length}\r\n\r\n"));
        await stream.WriteAsync(content);
    }

    private LoadOperation<Bundle> Open(TestServer server)
    {
        var operation = Host.BundleCache.Open(server.Address, Name, m_Hash);
        // The limit of 20 frames makes a request that hangs fail the test instead of blocking it.
        for (var frames = 0; !operation.IsDone && frames < 20; frames++)
            Step();
        Assert.True(operation.IsDone);
        return operation;
    }
}
