/*
 * Works through the settings menu as a player would and checks that choices last, that windows
 * close properly, and that a lost server does no lasting harm. Elements are found by names or
 * paths, and a switch is named after its present state: tapping "Sound/On" turns sound off, after
 * which it is called "Sound/Off". OpenLanguages is the common way from the town to the list of
 * languages.
 */
using System.Numerics;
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

        Run.Restart();
        Run.StartInTown();

        Assert.Equal(
            (hasSound, hasMusic), (AudioManager.Instance.SoundEffectsEnabled, AudioManager.Instance.MusicEnabled));
        Run.Tap("icon-gear");
        Run.Tap($"{name}/Off");
        // The second tap restores the one switch that was changed, so both must be on.
        Assert.True(AudioManager.Instance.SoundEffectsEnabled && AudioManager.Instance.MusicEnabled);
    }

    [Fact]
    public void The_town_stays_as_dark_as_it_is_while_a_second_window_comes_and_goes()
    {
        Run.StartInTown();
        Run.Tap("icon-gear");
        Run.Wait(1);
        var light = Light();
        // Checking at every step catches a flicker of a single frame, which a comparison at the
        // end would miss.
        Run.Stepped += () => Assert.Equal(light, Light(), 0.01);

        Run.Tap("Language");
        Run.Tap("LanguageMenu/icon-close");
        Run.AwaitScene("SettingsMenu");

        // Without any shade the light would be a constant 1 and pass the check above, so this
        // makes sure that the town is darkened at all.
        Assert.InRange(light, 0.3, 0.7);

        // Multiplies what each shade lets through. One shade with an opacity of 0.5 leaves 0.5,
        // and a second one on top would leave 0.25, far beyond the tolerance of 0.01.
        float Light() => Run.Host.Scenes.FindAll<WindowShade>()
            .Aggregate(1f, static (left, shade) => left * (1 - shade.m_Sheet.Colour.A * shade.m_Group.Alpha));
    }

    [Fact]
    public void A_click_beside_a_window_closes_it_unless_the_player_may_have_typed_something()
    {
        // Both points lie at the same height. The first is outside the paper of the windows, the
        // second on it.
        var (beside, onPaper) = (new Vector2(60, 500), new Vector2(492, 500));
        Options = Options with { Trial = "friends=none" };
        Run.StartInTown();
        Run.Tap("icon-gear");
        Run.Tap("Username");
        Run.AwaitScene("SelectUsername");
        Run.Wait(1);
        Run.Tap(beside);
        Run.Wait(1);
        // This window has a text field, so a click beside it must not throw the input away. Escape
        // still closes it.
        Assert.Equal("SelectUsername", Run.TopScene);

        Run.Press(Key.Escape);
        Run.AwaitScene("SettingsMenu");
        Run.Wait(1);
        Run.Tap(onPaper);
        Run.Wait(1);
        Assert.Equal("SettingsMenu", Run.TopScene);
        Run.Tap(beside);
        Run.AwaitScene("Map");

        SceneUtils.DisplayGenericMessagePopup("Hello", "A message.");
        CloseFromBeside("GenericMessage");
        Run.Tap("Mailbox");
        CloseFromBeside("InboxModal");
        MapCatalogModal.Show(null, null, null);
        CloseFromBeside("MapCatalogModal");

        // Expects a window opened straight from the town, since the click must lead back to the
        // map. It lets the window settle before the click, and the map before the next window.
        void CloseFromBeside(string window)
        {
            Run.AwaitScene(window);
            Run.Settle();
            Run.Wait(1);
            Run.Tap(beside);
            Run.AwaitScene("Map");
            Run.Settle();
        }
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
        // The machine's language differs from the choice in every row, so the chosen entry is off
        // at first and the result cannot come from the machine.
        Options = Options with { Language = machine };
        Run.StartInTown();
        Run.SpendEnergy(levels: 1);
        OpenLanguages();

        Run.Tap($"{choice}/Off");

        Assert.Equal(play, Run.Text("Main/Play"));
        Run.Tap("Main/Play");
        // One level was played before the change, and the missing 5 of 30 show that progress
        // outlives the new start.
        Assert.Equal("25/30", Run.Text("Map/energy/Chip"));
        Run.Tap("icon-gear");
        Run.AwaitScene("SettingsMenu");
        Picture($"settings-{choice}");
        Assert.Equal(settings, Run.Text("Title"));
        Run.Restart();
        Run.StartInTown();
        OpenLanguages();
        // Exactly one language may be on, and its row carries the language's name.
        Assert.Equal(choice, Assert.Single(Run.FindAll("LanguageMenu/On")).Parent!.Name);
        Run.Tap("LanguageMenu/icon-close");
        Assert.Equal(settings, Run.Text("SettingsMenu/Title"));
    }

    [Theory]
    [InlineData("Username", "SelectUsername", "Field", "Choose")]
    [InlineData("OtherDevice", "LinkDevice", "Email/Field", "SendLetter")]
    public void Whoever_gives_up_a_lost_call_hears_no_more_of_it_and_can_try_again(
        string way, string window, string field, string send)
    {
        // Other games use the server, too.
        Options = Options with { Trial = "friends=none" };
        Run.StartInTown();
        Run.Tap("icon-gear");
        Run.Tap(way);
        if (window == "LinkDevice")
            Run.Tap("UseEmail");
        Run.Tap($"{window}/{field}");
        Run.Do("type Harbourcook");
        // The server stops only after the text is typed, so the call that is sent next is the one
        // that gets lost.
        Run.StopServer();
        Run.Tap(send);
        Run.Await("ConnectionErrorDialog/Restart");
        Run.Wait(1);
        Run.Press(Key.Escape);
        Run.Wait(2);
        // After the dialog is closed, two seconds pass in which the lost call could bring it back
        // over the window.
        Assert.Equal(window, Run.TopScene);

        Run.StartServer();
        Run.Tap(send);
        Run.Until(() => !Run.Sees(send));
        // Collects the errors of the lost call without checking them.
        TakeErrors();
    }

    [Fact]
    public void A_game_with_its_own_server_offers_no_other_device_and_no_name_for_it()
    {
        Run.Start();
        Assert.False(Run.Sees("Link/LinkDevice"));
        Run.Tap("Play");
        Run.AwaitScene("Map");
        Run.Tap("icon-gear");
        // Waits for a row that is there, so the two checks below do not pass merely because the
        // menu is still empty.
        Run.Await("SettingsMenu/Email");
        Assert.False(Run.Sees("OtherDevice"));
        Assert.False(Run.Sees("Username"));
    }

    [Fact]
    public void The_language_in_use_changes_nothing_and_the_back_key_leads_to_the_town()
    {
        Run.StartInTown();
        OpenLanguages();

        Run.Tap("English/On");

        Assert.True(Run.Sees("English/On"));
        // Each press closes one window only: first the languages, then the settings.
        foreach (var below in new[] { "SettingsMenu", "Map" })
        {
            Run.Wait(0.5);
            Run.Press(Key.Escape);
            Run.AwaitScene(below);
        }
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(3)]
    public void Settings_that_are_closed_while_the_languages_come_still_hear_the_back_key(int frames)
    {
        Run.StartInTown();
        Run.Tap("icon-gear");
        Run.Tap("Language");
        // The first press of Escape comes 0, 1 or 3 frames after the tap, at different moments
        // while the languages open.
        Run.Step(frames);
        // Three presses are allowed, and none is made once the town is reached, so the key is not
        // pressed on the map.
        for (var presses = 0; presses < 3 && Run.TopScene != "Map"; presses++)
        {
            Run.Press(Key.Escape);
            Run.Wait(1);
        }
        Assert.Equal("Map", Run.TopScene);
    }

    [Fact]
    public void A_second_tap_on_the_way_to_the_languages_chooses_none()
    {
        Run.StartInTown();
        Run.Tap("icon-gear");
        Run.Settle();
        // The place is kept from before the list opens, because the second tap must hit the same
        // spot when the languages already lie there.
        var button = Run.PlaceOf(Run.Await("Language"));
        Run.Tap(button);
        Run.AwaitScene("LanguageMenu");
        Run.Tap(button);
        Run.Wait(1);
        Assert.Equal("LanguageMenu", Run.TopScene);
    }

    [Fact]
    public void A_language_that_is_chosen_while_the_server_is_away_comes_when_that_is_back()
    {
        Run.StartInTown();
        OpenLanguages();
        Picture("languages");
        Run.StopServer();
        // Choosing a language starts the game anew, which needs a login. With the server away that
        // ends at "Try again", and the choice must still hold when it succeeds.
        Run.Tap("German/Off");
        Run.Await("Try again", seconds: 60);
        Run.StartServer();
        Run.Tap("Try again");
        Assert.Equal("Spielen", Run.Text("Main/Play"));
    }

    /// <summary>
    /// Needs the town on top and leaves the list of languages open over the settings.
    /// </summary>
    private void OpenLanguages()
    {
        Run.Tap("icon-gear");
        Run.Tap("Language");
        Run.AwaitScene("LanguageMenu");
    }
}
