/*
 * Checks that LocalSaveManager keeps a player's data through kills, damaged files, changes of
 * player and deletion of the account. Most tests change something through Saves, call Restart to
 * drop the manager from memory, and then look at what the next instance reads from disk. The
 * player is remembered across a restart, so SetPlayerId is not repeated.
 */
using System.Text;

namespace Marrowick.Game.Tests;

public sealed class LocalSaveManagerTests : GameTest
{
    private static LocalSaveManager Saves => LocalSaveManager.Instance;

    private string SaveFile => Path.Combine(Host.Folders.Persistent, "savedata_ann");

    /// <param name="written">Fraction of the new file that was written when the game was killed.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(0.1)]
    [InlineData(0.5)]
    [InlineData(0.99)]
    [InlineData(1)]
    public void A_game_killed_while_it_saves_keeps_the_former_save(double written)
    {
        Saves.SetPlayerId("ann");
        Saves.MarkStorePackageAsViewed(1);
        var former = File.ReadAllBytes(SaveFile);
        // The open handle stays with the old file even if another takes over its name. Sharing
        // with Delete lets the manager replace the file meanwhile, and without a buffer the read
        // below sees the bytes on disk.
        using (var held = new FileStream(
            SaveFile, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete, bufferSize: 0))
        {
            Saves.MarkStorePackageAsViewed(2);
            // One byte more than the former save, so that text appended to it would be noticed as
            // well.
            var rest = new byte[former.Length + 1];
            Assert.True(
                former.AsSpan().SequenceEqual(rest.AsSpan(0, held.ReadAtLeast(rest, rest.Length, false))),
                "The former save was written into, so a kill would have damaged it.");
        }
        // The old file still has its name, and the partly written new one is beside it.
        var next = File.ReadAllBytes(SaveFile);
        // Rebuilds the disk as the kill would have left it. With 0.5, half of the new bytes lie in
        // the unfinished file; with 1 it is complete but has not yet taken the name, so the former
        // save still counts.
        File.WriteAllBytes(SaveFile, former);
        File.WriteAllBytes($"{SaveFile}.4711.unfinished", next[..(int)(next.Length * written)]);

        Restart();

        Assert.True(Saves.IsStorePackageViewed(1));
        Assert.False(Saves.IsStorePackageViewed(2));
        // Another save must still work while the unfinished file lies there.
        Saves.MarkStorePackageAsViewed(3);
        Restart();
        Assert.True(Saves.IsStorePackageViewed(1) && Saves.IsStorePackageViewed(3));
    }

    [Fact]
    public void A_record_that_cannot_be_written_leaves_the_one_before()
    {
        LocalSaveManager.Save("/numbers", new[] { 1.5f });
        // JSON has no form for NaN, so this save fails and the earlier record has to survive.
        LocalSaveManager.Save("/numbers", new[] { float.NaN });
        Assert.Equal([1.5f], LocalSaveManager.TryLoad<float[]>("/numbers")!);
    }

    [Theory]
    [InlineData("")]
    [InlineData("{\"LocalSaveFile\":{\"m_ViewedStorePackages\":[1")]
    [InlineData("{\"LocalSaveFile\":null}")]
    [InlineData("{\"LocalSaveFile\":{\"m_UnviewedCharacterSkinIds\":null}}")]
    [InlineData("{\"PlacementLimitState\":{}}")]
    [InlineData("[]")]
    public void A_damaged_save_is_reported_once_and_begins_anew(string content)
    {
        ExpectError("LocalSaveManager.TryLoad: Failed to deserialize a save file.");
        // The file must be there before SetPlayerId, which makes the manager turn to that player's
        // save.
        Host.Files.Write("savedata_ann", Encoding.UTF8.GetBytes(content));

        Saves.SetPlayerId("ann");

        Assert.Equal(0, Saves.GetNumCharacterSkinsUnviewed());
        // Saving after the damage must replace the broken file, or the restart would lose this id.
        Saves.MarkCharacterSkinIdAsUnviewed(5);
        Restart();
        Assert.True(Saves.IsCharacterSkinIdUnviewed(5));
    }

    [Fact]
    public void Each_player_has_a_save_of_his_own()
    {
        Saves.MarkStorePackageAsViewed(1);
        Saves.SetPlayerId("ann");
        Assert.True(Saves.IsStorePackageViewed(1), "What was seen before the first login is lost.");

        // What was seen before a login went to ann, the first to log in; bob must not inherit it.
        Saves.SetPlayerId("bob");
        Assert.False(Saves.IsStorePackageViewed(1));
        Saves.MarkStorePackageAsViewed(2);

        Saves.SetPlayerId("ann");
        Assert.True(Saves.IsStorePackageViewed(1));
        Assert.False(Saves.IsStorePackageViewed(2));

        Saves.DeletePlayerPrefsForPlayerDelete();
        Assert.Equal("", Saves.GetPlayerId());
        Assert.False(Saves.IsStorePackageViewed(1));
    }

    [Fact]
    public void Only_the_developers_choices_outlive_an_account()
    {
        Saves.HasPlayedIntro = true;
        Saves.SetValue("kProxyUrl", "http://localhost:1");
        Saves.SelectedLevel = 7;

        // The intro flag and the proxy setting stay, while the selected level falls back to 1.
        Saves.DeletePlayerPrefsForPlayerDelete();

        Assert.True(Saves.HasPlayedIntro);
        Assert.Equal("http://localhost:1", Saves.GetValue("kProxyUrl", ""));
        Assert.Equal(1, Saves.SelectedLevel);
    }

    [Fact]
    public void What_was_shown_counts_by_day_and_for_ever()
    {
        var limit = new PlacementLimit(3, "", -1, -1, -1);
        // Hour 24 is midnight of the next day, so the count for the day begins again at 1 while
        // the total reaches 3. The null in the list must be passed over.
        foreach (var hour in (int[])[10, 23, 24])
            Saves.MarkContentPlacementLimitsAsShown([null, limit], new DateTime(2030, 5, 1).AddHours(hour));
        Restart();

        var state = Saves.GetContentPlacementLimitState(3)!;
        Assert.Equal((1, 3), (state.numTimesShownToday, state.numTimesShownEver));
        Assert.Equal(new DateTime(2030, 5, 2), state.lastShownTime);
    }

    /// <summary>Makes the next access read the file again.</summary>
    private static void Restart() => Saves.Destroy();
}
