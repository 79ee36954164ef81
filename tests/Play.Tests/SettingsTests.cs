/*
 * Changes sound, music and language in the settings, and checks that the choice outlasts a
 * restart. A switch is found by the path of its row and its present state, so tapping On turns it
 * off and tapping Off turns it on. Choosing another language leads back to the start screen, from
 * where the test has to enter the town again.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

public sealed class SettingsTests : PlayTest
{
    [Theory]
    [InlineData("Sound", false, true)]
    [InlineData("Music", true, false)]
    public void A_switch_stays_as_the_player_has_left_it(string name, bool hasSound, bool hasMusic)
    {
        Run.StartInTown();
        Run.Tap("icon-gear");
        Run.Tap($"{name}/On");
        Run.Tap("icon-close");
        Run.AwaitScene("Map");

        // After a restart, the values can no longer come from the memory of the old game.
        Run.Restart();
        Run.StartInTown();

        Assert.Equal((hasSound, hasMusic), (AudioManager.Instance.SoundEffectsEnabled, AudioManager.Instance.MusicEnabled));
        Run.Tap("icon-gear");
        Run.Tap($"{name}/Off");
        Assert.True(AudioManager.Instance.SoundEffectsEnabled && AudioManager.Instance.MusicEnabled);
    }

    [Theory]
    [InlineData("de", "English", "Play", "Settings")]
    [InlineData("en", "French", "Jouer", "Réglages")]
    [InlineData("en", "Italian", "Gioca", "Impostazioni")]
    [InlineData("en", "German", "Spielen", "Einstellungen")]
    [InlineData("en", "Spanish", "Jugar", "Ajustes")]
    public void The_game_starts_anew_in_the_chosen_language_and_keeps_it(
        string machine, string choice, string play, string settings)
    {
        Options = Options with { Language = machine };
        Run.StartInTown();
        // Leaves a trace of 5 energy, so that the 25/30 below proves that the player was kept
        // through the change of language.
        Run.SpendEnergy(levels: 1);
        OpenLanguages();

        Run.Tap($"{choice}/Off");

        Assert.Equal(play, Run.Text("Main/Play"));
        Run.Tap("Main/Play");
        Assert.Equal("25/30", Run.Text("Map/energy/Chip"));
        Run.Tap("icon-gear");
        Run.AwaitScene("SettingsMenu");
        Picture($"settings-{choice}");
        Assert.Equal(settings, Run.Text("Title"));
        Run.Restart();
        Run.StartInTown();
        OpenLanguages();
        // Single also demands that no second language is marked as on. The name of the choice is
        // that of the parent object.
        Assert.Equal(choice, Assert.Single(Run.FindAll("LanguageMenu/On")).Parent!.Name);
        Assert.Equal(settings, Run.Text("SettingsMenu/Title"));
    }

    [Fact]
    public void The_language_in_use_changes_nothing_and_the_back_key_leads_to_the_town()
    {
        Run.StartInTown();
        OpenLanguages();

        // The language in use is the one marked On. The tap must leave the menu open and the mark
        // in place.
        Run.Tap("English/On");

        Assert.True(Run.Sees("English/On"));
        // Each press closes one window, so the settings come first and then the town.
        foreach (var below in new[] { "SettingsMenu", "Map" })
        {
            Run.Wait(0.5);
            Run.Press(Key.Escape);
            Run.AwaitScene(below);
        }
    }

    /// <summary>
    /// Expects the town on top, and leaves the settings open below the language menu.
    /// </summary>
    private void OpenLanguages()
    {
        Run.Tap("icon-gear");
        Run.Tap("Language");
        Run.AwaitScene("LanguageMenu");
    }
}
