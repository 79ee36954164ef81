/*
 * Checks which music MusicManager plays for a requested game state, and which state it reports
 * afterwards, since the two can differ. The constructor builds and plays a small town, loads the
 * sounds and selects a level, in that order. Each test then asks for states through PlayMusicState
 * and lets frames pass where a bank has to load or a sound has to end.
 */
using State = Marrowick.Game.MusicManager.MusicState;

namespace Marrowick.Game.Tests;

public sealed class MusicManagerTests : GameTest
{
    public MusicManagerTests()
    {
        ExpectErrors("MISSING CONFIG");
        Town.Build("1.1.1 1.2.1");
        Town.Play("1.1.1:0");
        TestSounds.Load();
        // The tests for gameplay states need a selected level; one of them reads SelectedLevel and
        // replaces it.
        LevelSelectionController.Instance.SelectVenueChapterLevelByIds(1, 1, 1);
    }

    private static MusicManager Music => MusicManager.Instance;

    /// <summary>
    /// The last column is the state that remains, not always the one asked for: VenuePaused leaves
    /// VenueGameplay1 in place, and PimsySong leaves Map. After the landing screen, Map becomes the
    /// state while the landing music plays on.
    /// </summary>
    [Theory]
    [InlineData("LandingScreenIntro Map", TestSounds.Landing, State.Map)]
    [InlineData("Map LandingScreenIntro", TestSounds.Landing, State.LandingScreenIntro)]
    [InlineData("VenueGameplay1 VenuePaused", TestSounds.Diner, State.VenueGameplay1)]
    [InlineData("VenueGameplay1 VenueGameplay2", TestSounds.Diner, State.VenueGameplay2)]
    [InlineData("VenueGameplay1 VenueGameplay2x", TestSounds.Diner, State.VenueGameplay1)]
    [InlineData("VenueGameplay1 VenueOutroWin MapLastKnown", TestSounds.Town, State.Map)]
    [InlineData("Map PimsySong", TestSounds.Town, State.Map)]
    [InlineData("Map Winter", TestSounds.Town, State.Map)]
    public void The_music_goes_with_the_state_of_the_game(string states, string music, State state)
    {
        foreach (var next in states.Split(' ').Select(Enum.Parse<State>))
        {
            Music.PlayMusicState(next);
            Step(5);
        }
        Assert.Equal((music, state), (Music.CurrentMusicEventName, Music.CurrentMusicState));
        Assert.True(Music.CurrentMusicEvent!.IsPlaying());
    }

    [Fact]
    public void Music_plays_on_while_the_player_stays_and_begins_anew_after_its_end()
    {
        Music.PlayMusicState(State.Map);
        var town = Music.CurrentMusicEvent;
        // Mellow mode changes the state to MapMellow but keeps the same event, so the music is not
        // interrupted.
        Music.MellowMode = true;
        Music.PlayMusicState(State.Map);
        Assert.Equal((town, State.MapMellow), (Music.CurrentMusicEvent, Music.CurrentMusicState));

        // NONE ends the music, so the next request for Map must create a new event.
        Music.PlayMusicState(State.NONE);
        Music.PlayMusicState(State.Map);
        Assert.NotSame(town, Music.CurrentMusicEvent);

        Music.PlayMusicState(State.VenueOutroWin);
        Step(40);
        // The same state is asked for again. After forty frames the outro has ended, so it must
        // start anew and not be taken as still playing.
        Music.PlayMusicState(State.VenueOutroWin);
        Assert.True(Music.CurrentMusicEvent!.IsPlaying());
    }

    [Fact]
    public void Music_whose_bank_comes_too_late_is_not_played()
    {
        Music.PlayMusicState(State.Valentines);
        // Overtakes the request for Valentines while its bank is loading. The bank's arrival must
        // not start the music.
        Music.PlayMusicState(State.NONE);
        Step(10);
        Assert.Null(Music.CurrentMusicEvent);

        // The bank has arrived meanwhile, so it is removed to make the next request wait again.
        AudioBankUtils.Instance.UnloadBank("Harp");
        Music.PlayMusicState(State.Valentines);
        Music.PlayMusicState(State.Map);
        Step(10);
        Assert.Equal(TestSounds.Town, Music.CurrentMusicEventName);

        // Available this time. The town's other sounds are unloaded with its music.
        Music.PlayMusicState(State.Valentines);
        Step(10);
        Assert.Equal(TestSounds.Harp, Music.CurrentMusicEventName);
        Assert.False(AudioBankUtils.Instance.IsBankLoaded("Music"));
    }

    /// <summary>
    /// The limits are 60 seconds or 4 customers, and one less is too short. A level with a single
    /// goal does not qualify even at 60 seconds.
    /// </summary>
    [Theory]
    [InlineData(Level.EndConditionType.seconds, 60, 3, true)]
    [InlineData(Level.EndConditionType.seconds, 59, 3, false)]
    [InlineData(Level.EndConditionType.customers, 4, 3, true)]
    [InlineData(Level.EndConditionType.customers, 3, 3, false)]
    [InlineData(Level.EndConditionType.seconds, 60, 1, false)]
    public void Only_a_real_shift_grows_wild(Level.EndConditionType end, int target, int goals, bool expected)
    {
        var selection = LevelSelectionController.Instance;
        // Copies the selected level with other end conditions and its first few goals. The slice
        // needs a level with at least three.
        selection.SelectedLevel = new Level(selection.SelectedLevel!, new LevelConditions
        {
            endConditionType = end,
            endConditionTarget = target,
            winConditions = selection.SelectedLevel!.winConditions[..goals],
        });
        Music.PlayMusicState(State.VenueGameplay2);
        Assert.Equal(expected, Music.CurrentMusicState == State.VenueGameplay2);
    }
}
