using System.Text;

namespace Marrowick.Server.Tests;

/// <summary>What lies on the disk, and what may happen to it.</summary>
public sealed class SaveTests : ServerTest
{
    [Fact]
    public async Task A_folder_has_one_server()
    {
        var client = await LogIn();

        Assert.Throws<FolderInUseException>(Open);

        await client.LogIn();
    }

    [Theory]
    [InlineData("overwritten")]
    [InlineData("cut off")]
    [InlineData("emptied")]
    [InlineData("gone")]
    [InlineData("wrong digit")]
    [InlineData("wrong column")]
    public async Task What_cannot_be_read_is_kept_aside_and_a_copy_takes_its_place(string damage)
    {
        var client = await LogIn();
        // The date was wrong for a while.
        Clock.Date += TimeSpan.FromDays(400);
        Restart();
        Clock.Date -= TimeSpan.FromDays(400);
        var start = await client.Start(1);
        Clock.Advance(61);
        await client.Ask(client.WriteReport(start, PlayedShift.Of(start, 9)));
        var saved = (await client.LogIn())["venues"]!.ToJsonString();
        Clock.Advance(24 * 60 * 60);
        Restart();

        Restart(() => Damage(Path.Combine(Folder, "players.db"), damage));

        Assert.Equal(saved, (await Connect(client.PlayerId).LogIn())["venues"]!.ToJsonString());
        Assert.Equal(damage == "gone" ? 0 : 1, Directory.GetFiles(Folder, "*.unreadable-*").Length);
        Assert.Equal(damage == "gone" ? 1 : 2, Log.Lines.Length);
    }

    [Fact]
    public async Task A_copy_that_ends_within_a_record_is_passed_over()
    {
        var client = await LogIn();
        // Its guests fill the last pages, once the answer that names them is no longer kept.
        await client.Start(1);
        await client.Ask(client.WriteQuestion());
        Clock.Advance(24 * 60 * 60);
        Restart();

        Restart(() =>
        {
            File.Delete(Path.Combine(Folder, "players.db"));
            using var copy = File.OpenWrite(Path.Combine(Folder, "copies", "0002-2026-06-02.db"));
            copy.SetLength(copy.Length - 4000);
        });

        await LogIn();
        Assert.Contains("0001-2026-06-01.db", Assert.Single(Log.Lines));
    }

    [Fact]
    public async Task A_day_without_a_copy_is_played_all_the_same()
    {
        await LogIn();
        Clock.Advance(24 * 60 * 60);

        // Something else has its place.
        Restart(() => Directory.CreateDirectory(Path.Combine(Folder, "copies", "0002-2026-06-02.db")));

        await LogIn();
        Assert.Contains("no copy", Assert.Single(Log.Lines));
    }

    private static void Damage(string file, string how)
    {
        var content = File.ReadAllBytes(file);
        if (how == "gone")
            File.Delete(file);
        else
            File.WriteAllBytes(file, how switch
            {
                "cut off" => content[..(content.Length / 2)],
                "emptied" => [],
                "wrong digit" => Replace("\"regularEnergyCap\":30", "\"regularEnergyCap\":20"),
                "wrong column" => Replace("sequence INTEGER", "sequenca INTEGER"),
                _ => new byte[content.Length],
            });

        byte[] Replace(string right, string wrong) =>
            Encoding.Latin1.GetBytes(Encoding.Latin1.GetString(content).Replace(right, wrong));
    }
}
