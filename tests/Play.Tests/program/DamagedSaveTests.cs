/*
 * Overwrites the saved players while the server is stopped, and checks that the next start tells
 * the player whether he goes on with a copy or from the beginning. Another start after that must
 * not repeat the message.
 */
using Marrowick.Game;

namespace Marrowick.Play.Tests;

public sealed class DamagedSaveTests : PlayTest
{
    private const string Message = "GenericMessage";

    [Theory]
    [InlineData(true, "copy from Jun 8, 2026")]
    [InlineData(false, "from the beginning")]
    public void A_player_whose_save_was_damaged_is_told_once_what_he_plays_on_with(bool hasCopies, string news)
    {
        var folder = Path.Combine(Install().Folders.Persistent, "server");
        Run.Start();
        Run.ReachLevel(3);
        // Comes before the file is changed, since a running server could hold it open or save over
        // it.
        Run.StopServer();
        File.WriteAllText(Path.Combine(folder, "players.db"), "noise");
        if (!hasCopies)
            Directory.Delete(Path.Combine(folder, "copies"), recursive: true);

        Run.Restart();
        Run.Open();
        Run.AwaitScene(Message);
        Assert.Contains(Run.Texts(), text => text.Contains(news));
        Picture($"damaged-save-{hasCopies}");
        // Level 3 is open only if a copy brought the progress back.
        Assert.Equal(hasCopies, Player.IsFiniteLevelUnlocked(1, 1, 3));
        Run.Tap("OK");
        Run.AwaitScene(GameScenes.First);

        HttpUtils.RestartGame();
        Run.Until(() => SessionManager.Instance.IsConfigLoaded);
        // Leaves time for a second message, which would then be the top scene.
        Run.Wait(3);
        Assert.Equal(GameScenes.First, Run.TopScene);
        Assert.NotEmpty(TakeErrors());
    }
}
