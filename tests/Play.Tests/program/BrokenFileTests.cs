/*
 * Damages or removes files of an installation and checks how the game reacts. If it can still show
 * a window, the player may try again; otherwise a MissingPlatformException comes out of the
 * running call and carries the advice or the cause. Install has to come first, as it gives the
 * paths of the files to damage.
 */
using Marrowick.Engine;

namespace Marrowick.Play.Tests;

/// <summary>Tests missing and damaged files that the game cannot run without.</summary>
public sealed class BrokenFileTests : PlayTest
{
    /// <summary>Id of the text that advises to install the game again.</summary>
    private const string Advice = "Damaged";

    [Theory]
    [InlineData("Later")]
    [InlineData("Restart")]
    public void A_missing_list_of_bundles_is_told_again_until_it_is_back(string choice)
    {
        var installation = Install();
        File.Delete(installation.PathOf(BundleManifest.BundleName));
        Run.Open();
        Run.Tap($"Others/{choice}");
        // The file is still missing, so the first choice must fail again. Waiting until the window
        // has gone keeps it from being mistaken for the next one.
        Run.Until(() => !Run.Sees("Try again"));
        Run.Await("Try again");

        // The file returns while the window is open, so the same button must now lead to the first
        // screen.
        installation.Install(BundleManifest.BundleName);
        Run.Tap($"Others/{choice}");

        Run.Await("Play");
        Assert.NotEmpty(TakeErrors());
    }

    [Theory]
    [InlineData("builtin")]
    [InlineData("server/rules.json")]
    [InlineData("server/configuration.json")]
    public void Damage_that_the_game_cannot_tell_of_ends_the_start_with_advice(string file)
    {
        File.WriteAllText(Install().PathOf(file), "noise");

        Assert.Equal(Advice, Assert.Throws<MissingPlatformException>(() => Run.Start()).TextId);
        Assert.NotEmpty(TakeErrors());
    }

    [Fact]
    public void A_wrong_bit_in_the_name_of_something_built_in_is_damage_too()
    {
        var file = Install().PathOf("builtin");
        var content = File.ReadAllBytes(file);
        // Flips the lowest bit of the first letter, which turns C (0x43) into B (0x42) and keeps
        // the length of the file. If the name were not found, the index of -1 would throw here and
        // the test could not pass by accident.
        content[content.AsSpan().LastIndexOf("ConnectionErrorDialog"u8)] ^= 1;
        File.WriteAllBytes(file, content);

        Assert.Equal(Advice, Assert.Throws<MissingPlatformException>(() => Run.Start()).TextId);
        Assert.NotEmpty(TakeErrors());
    }

    [Fact]
    public void Built_in_content_that_is_lost_during_a_shift_ends_the_game_with_advice()
    {
        var file = Install().PathOf("builtin");
        Run.Start();
        Run.EnterLevel(1);
        Run.BeginShift();

        File.WriteAllBytes(file, []);

        // The loss shows only when the game needs the content again, so waiting and opening the
        // pause window both lie inside the checked call.
        Assert.Equal(Advice, Assert.Throws<MissingPlatformException>(() =>
        {
            Run.Wait(2);
            Run.Press(Key.Escape);
            Run.Wait(1);
        }).TextId);
        TakeErrors();
    }

    [Fact]
    public void A_save_that_cannot_be_written_ends_the_start_with_the_name_of_its_folder()
    {
        var folder = Path.Combine(Install().Folders.Persistent, "server");
        // A folder with the same name is in the way.
        Directory.CreateDirectory(Path.Combine(folder, "players.db"));

        // Here the message is checked instead of the text id, because it has to name the folder.
        Assert.Contains($"cannot save in {folder}", Assert.Throws<MissingPlatformException>(() => Run.Start()).Message);
        Assert.NotEmpty(TakeErrors());
    }
}
