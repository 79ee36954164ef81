/*
 * Checks the start of the game: its language, what is kept over a restart, and a return after a
 * long sleep. Options are set before the start, and what has to last is read once before and once
 * after it.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

public sealed class StartTests : PlayTest
{
    [Theory]
    [InlineData("en", "Play")]
    [InlineData("de", "Spielen")]
    public void The_first_screen_speaks_the_language_of_the_machine_and_its_window_opens_and_closes(
        string language, string play)
    {
        Options = Options with { Language = language };
        Run.Start();
        Assert.Equal(play, Run.Text("Main/Play"));

        Run.Tap("icon-sound");
        Run.AwaitScene(ScenePaths.kAudioOptions.name!);
        Picture($"audio-{language}");
        Run.Press(Key.Escape);

        Run.AwaitScene(GameScenes.First);
    }

    [Fact]
    public void Levels_that_were_won_and_energy_that_was_spent_outlast_a_restart()
    {
        Run.Start();
        Run.ReachLevel(7);
        Run.SpendEnergy(levels: 6);
        var left = Player.GetEnergyAmount(EnergyType.Standard, true);

        Run.Restart(secondsLater: 240);
        Run.Start();

        Assert.True(Player.IsFiniteLevelUnlocked(1, 1, 7));
        Assert.Equal(18, Player.GetCurrencyBalance(7));
        // The 240 seconds bring back 4 energy, one a minute. A fifth may come while the game
        // starts.
        Assert.InRange(Player.GetEnergyAmount(EnergyType.Standard, true), left + 4, left + 5);
    }

    [Fact]
    public void After_a_week_in_sleep_mode_the_game_starts_anew_without_an_error()
    {
        const int aWeek = 7 * 24 * 3600;
        Run.StartInTown();
        // Looks for an error window before each step from here on, so one that shows only briefly
        // also fails the test.
        Run.Stepping += static () => Assert.False(HttpUtils.IsErrorDisplayed);
        Run.Skip(aWeek + 60);
        // The first tap after the sleep must lead back to the first screen, from which the town
        // can be entered again.
        Run.Tap("Mailbox");

        Run.AwaitScene(GameScenes.First);
        Run.StartInTown();
        Assert.True(Run.Sees("PlayButton/Play"));
    }
}
