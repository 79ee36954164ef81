/*
 * Tests how the server guards, copies and restores its save in Folder. Most tests log in, let the
 * test clock run and call Restart, whose action changes the files before the server opens them
 * again; afterwards they compare the player's data, the copies and the log. Copies are made in the
 * background during play and also at a restart, which is why AwaitCopies waits for the former.
 * Clock and Log come from the base class, and the dates in the copies' names follow that clock.
 */
using System.Runtime.Versioning;
using System.Text;
using System.Text.Json.Nodes;

namespace Marrowick.Server.Tests;

/// <summary>Tests the files of the save, and damage to them.</summary>
public sealed class SaveTests : ServerTest
{
    /// <summary>
    /// In seconds, the unit that Clock.Advance takes.
    /// </summary>
    private const double Day = 24 * 60 * 60;

    private string SaveFile => Path.Combine(Folder, "players.db");

    /// <summary>Copies, the newest last.</summary>
    private string[] Copies =>
        [.. Directory.GetFiles(Path.Combine(Folder, "copies"), "*.db").Order(StringComparer.Ordinal)];

    [Fact]
    public async Task A_folder_has_one_server()
    {
        var client = await LogIn();

        // The first server still holds the folder, and the login after this shows that the failed
        // attempt did not disturb it.
        Assert.Throws<FolderInUseException>(Open);

        await client.LogIn();
    }

    [Fact]
    [UnsupportedOSPlatform("windows")]
    public void Other_users_of_the_machine_cannot_read_it()
    {
        const UnixFileMode owner = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;

        Restart(() => File.SetUnixFileMode(Folder, owner | UnixFileMode.OtherRead | UnixFileMode.OtherExecute));

        // Exact equality means that the rights given to others before the start were taken away
        // again.
        Assert.Equal(owner, File.GetUnixFileMode(Folder));
    }

    [Fact]
    public void A_path_that_is_too_long_is_not_called_a_full_disk()
    {
        // Common file systems allow 255 bytes for one name, so 300 characters fail whatever space
        // is left.
        Options = Options with { Folder = Path.Combine(Folder, new string('x', 300)) };
        Assert.Equal(SaveProblem.LongPath, Assert.Throws<UnusableSaveException>(Open).Problem);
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
        // The system clock was wrong for a while.
        Clock.Date += TimeSpan.FromDays(400);
        // Leaves a copy dated 400 days ahead. The right copy to restore is then the one made last,
        // not the one with the latest date.
        Restart();
        Clock.Date -= TimeSpan.FromDays(400);
        await PlayShift(client);
        var saved = (await client.LogIn())["venues"]!.ToJsonString();
        Clock.Advance(Day);
        // Makes a copy that contains the shift; without it the restored venues would lack what was
        // just earned.
        Restart();

        Restart(() => Damage(SaveFile, damage));

        Assert.Equal(saved, (await Connect(client.PlayerId).LogIn())["venues"]!.ToJsonString());
        // A deleted file leaves nothing to put aside, so there is also one log line less.
        Assert.Equal(damage == "gone" ? 0 : 1, Directory.GetFiles(Folder, "*.unreadable-*").Length);
        Assert.Equal(damage == "gone" ? 1 : 2, Log.Lines.Length);
    }

    [Fact]
    public async Task What_was_earned_on_the_first_day_outlives_a_damaged_save_and_the_player_is_told()
    {
        var client = await LogIn();
        Assert.Null((await Login(client))["restoredSave"]);
        await PlayShift(client);
        var saved = (await client.LogIn())["venues"]!.ToJsonString();

        Restart(() => Damage(SaveFile, "overwritten"));

        var answer = await Login(client);
        Assert.Equal(saved, answer["player"]!["venues"]!.ToJsonString());
        // The clock has not moved since the restart that made the copy, so its time is still the
        // present one.
        Assert.Equal(Clock.Date.ToUnixTimeMilliseconds(), (long)answer["restoredSave"]!["copiedAt"]!);
    }

    [Fact]
    public async Task A_player_whose_save_has_no_copy_is_told_too()
    {
        await LogIn();

        Restart(() =>
        {
            Array.ForEach(Copies, File.Delete);
            Damage(SaveFile, "cut off");
        });

        // An empty object tells the player of the loss without a copy's time, while null, as in
        // the test before, means that nothing was restored.
        Assert.Empty((await Login(Connect()))["restoredSave"]!.AsObject());
    }

    [Fact]
    public async Task A_copy_is_made_now_and_then_and_the_last_ones_and_the_first_of_each_day_are_kept()
    {
        var client = await LogIn();
        await AwaitCopies(1);
        await PlayShift(client);
        // Only 61 seconds have passed, too few for another copy; five more minutes and a request
        // bring the second.
        Assert.Single(Copies);
        Clock.Advance(5 * 60);
        await client.LogIn();
        await AwaitCopies(2);

        for (var day = 0; day < 9; day++)
        {
            Clock.Advance(Day);
            Restart();
            for (var i = 0; i < 2; i++)
            {
                await client.LogIn();
                Clock.Advance(60);
                Restart();
            }
        }

        // Cuts "0002-2026-06-02-090000.db" down to "02-090000". Each round adds a day and two
        // minutes, so the first copy of 4 June is from 09:10:01. Seven first copies and the last
        // three, one of them being both, make nine.
        var kept = Copies.Select(copy => Path.GetFileName(copy)["0000-2026-06-".Length..^".db".Length]);
        Assert.Equal(
            ["04-091001", "05-091201", "06-091401", "07-091601", "08-091801", "09-092001", "10-092201", "10-092301",
            "10-092401"],
            kept);
    }

    [Fact]
    public async Task A_copy_that_ends_within_a_record_is_passed_over()
    {
        var client = await LogIn();
        // Its guests fill the last pages, after the answer that names them was deleted.
        await client.Start(1);
        await client.Ask(client.WriteQuestion());
        Clock.Advance(Day);
        Restart();
        // Read before the restart, which may add a copy and so shift the indexes from the end.
        var copies = Copies;

        Restart(() =>
        {
            File.Delete(SaveFile);
            using var copy = File.OpenWrite(copies[^1]);
            copy.SetLength(copy.Length - 4000);
        });

        await LogIn();
        Assert.Contains(copies[^2], Assert.Single(Log.Lines));
    }

    [Fact]
    public async Task A_day_without_a_copy_is_played_all_the_same()
    {
        await LogIn();
        Clock.Advance(Day);

        // A folder with the same name is in the way.
        Restart(() => Directory.CreateDirectory(Path.Combine(Folder, "copies", "0002-2026-06-02-090000.db")));

        await LogIn();
        Restart();
        Assert.All(Log.Lines, line => Assert.Contains("no new copy", line));
        // Needed because Assert.All also passes on an empty log.
        Assert.NotEmpty(Log.Lines);
    }

    [Fact]
    public async Task Copies_that_are_deleted_while_the_game_runs_are_made_anew_at_its_end()
    {
        await LogIn();
        // The first copy must be finished, or it could still be written while the folder is
        // deleted.
        await AwaitCopies(1);
        Directory.Delete(Path.Combine(Folder, "copies"), recursive: true);
        await LogIn();

        Restart();

        Assert.Single(Copies);
        Assert.Empty(Log.Lines);
    }

    /// <summary>
    /// Returns the whole answer, as restoredSave stands beside the player, whereas client.LogIn
    /// gives only the player.
    /// </summary>
    private static Task<JsonObject> Login(TestClient client) =>
        client.Ask("game/player/login", new { client.PlayerId });

    private async Task PlayShift(TestClient client)
    {
        var start = await client.Start(1);
        // Lets the shift take 61 seconds on the server's clock, since a report that comes too
        // early is not paid.
        Clock.Advance(61);
        await client.Ask(client.WriteReport(start, PlayedShift.Of(start, 9)));
    }

    /// <summary>Copies are written in the background.</summary>
    private async Task AwaitCopies(int count)
    {
        // Waits up to about ten seconds. The check after it is exact, so one copy too many fails
        // as well.
        for (var i = 0; i < 1000 && Copies.Length < count; i++)
            await Task.Delay(10);
        Assert.Equal(count, Copies.Length);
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

        // Latin-1 maps each byte to one character and back, so the other bytes survive. Both
        // replacements keep the length, which leaves the rest of the file in place.
        byte[] Replace(string right, string wrong) =>
            Encoding.Latin1.GetBytes(Encoding.Latin1.GetString(content).Replace(right, wrong));
    }
}
