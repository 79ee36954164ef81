/*
 * Sets up the music in two halves that meet in the event paths: s_States says which path and
 * parameter values belong to a state of the game, and AddMusic builds the event for each path with
 * its layers. The parameter names "Tune", "Layers", "Speed" and "Volume" tie the two together and
 * have to be spelled alike in both. AddMusic first stores the clips through Name, then looks them
 * up by piece and layer, and at last puts the events into the music bank.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>The pieces of music, and what they do in each state of the game.</summary>
internal sealed partial class GameSounds
{
    /// <summary>
    /// The states and the events both use these constants, so a path changed here stays the same on
    /// either side.
    /// </summary>
    private const string Town = "event:/music/map/town";
    private const string Landing = "event:/music/map/landing";
    private const string Diner = "event:/music/venue_1/qmx_music_venue_1";
    private const string Win = "event:/music/venue_1/win";
    private const string Lose = "event:/music/venue_1/lose";

    /// <summary>How much faster, and higher, the diner plays at the end of a shift: a whole tone.</summary>
    private const float Hurry = 1.1225f;

    /// <summary>Seconds in which one piece goes while the next begins.</summary>
    private const float FadeOut = 0.5f;

    /// <summary>Who quits is in town a moment after an ending has begun. Its first bar is still heard out.</summary>
    private const float EndingFadeOut = 1.8f;

    /// <summary>An empty path is the music of the venue.</summary>
    private static readonly MusicStateInfo[] s_States =
    [
        State(MusicManager.MusicState.LandingScreenIntro, Landing, ("Tune", 0)),
        State(MusicManager.MusicState.Map, Town, ("Tune", 1)),
        State(MusicManager.MusicState.MapMellow, Town, ("Tune", 0)),
        State(MusicManager.MusicState.MapGlobalStore, Town, ("Tune", 0)),
        State(MusicManager.MusicState.VenuePreGame, "", ("Layers", 0), ("Speed", 0), ("Volume", -4)),
        State(MusicManager.MusicState.VenueGameplayIntro, "", ("Layers", 0), ("Speed", 0), ("Volume", 0)),
        State(MusicManager.MusicState.VenueGameplay1, "", ("Layers", 0)),
        State(MusicManager.MusicState.VenueGameplay2, "", ("Layers", 1)),
        State(MusicManager.MusicState.VenueGameplay3, "", ("Layers", 2)),
        State(MusicManager.MusicState.VenueGameplay2x, "", ("Speed", 1)),
        State(MusicManager.MusicState.VenuePaused, "", ("Volume", -12)),
        State(MusicManager.MusicState.VenueUnPaused, "", ("Volume", 0)),
        State(MusicManager.MusicState.VenueOutroWin, Win),
        State(MusicManager.MusicState.VenueOutroLose, Lose),
    ];

    private void AddMusic()
    {
        // Clips by name of the piece, then by layer, such as "diner" and "rush". Building this
        // also puts them into the bundle, so it should run once.
        var pieces = m_Music.ToDictionary(piece => piece.Score.Name, piece => Name(piece.Score, piece.Layers));

        // A piece or layer that does not exist throws here, while the content is being built.
        SoundLayer Layer(string piece, string layer, params List<SoundResponse> responses) =>
            new(pieces[piece][layer]) { Responses = responses };

        // Its tune stays welcome because it is not always there.
        SoundEvent MakeTown(string path, int start, params SoundLayer[] introduction) => new()
        {
            Path = path,
            Parameters = [new() { Name = "Tune", Value = 1, Glide = 2 }],
            Layers =
            [
                .. introduction,
                new(pieces["town"]["bed"]) { Delay = start },
                new(pieces["town"]["tune"])
                {
                    Delay = start, Rounds = 3, RestingRounds = 2, Responses = [SoundResponse.ToPresence("Tune", 0, 1)],
                },
            ],
        };

        // Landing plays its own piece first and delays the town's bed and tune by the length of
        // that score, so they enter as it ends. Town has no introduction and starts them at 0. In
        // the diner "Layers" goes from 0 to 2: the base has no response to it, bustle comes in
        // between 0 and 1, rush between 1 and 2.
        SoundEvent[] music =
        [
            MakeTown(Landing, m_Music.First(piece => piece.Score.Name == "landing").Score.Length, Layer("landing", "")),
            MakeTown(Town, start: 0),
            new()
            {
                Path = Diner,
                Parameters =
                [
                    new() { Name = "Layers", Glide = 1.5f }, new() { Name = "Speed", Glide = 0.4f },
                    new() { Name = "Volume", Glide = 0.3f },
                ],
                Responses = [SoundResponse.ToSpeed("Speed", Hurry), SoundResponse.ToVolume("Volume")],
                Layers =
                [
                    Layer("diner", "base"), Layer("diner", "bustle", SoundResponse.ToPresence("Layers", 0, 1)),
                    Layer("diner", "rush", SoundResponse.ToPresence("Layers", 1, 2)),
                ],
            },
            new() { Path = Win, Layers = [Layer("win", "")] },
            new() { Path = Lose, Layers = [Layer("lose", "")] },
        ];
        foreach (var piece in music)
        {
            piece.Group = SoundGroup.Music;
            // The two endings get the longer fade; the other pieces give way in half a second.
            piece.FadeOut = piece.Path is Win or Lose ? EndingFadeOut : FadeOut;
            m_Banks[Music].Events.Add(piece);
        }
    }

    /// <summary>The clips of a piece, by their layers.</summary>
    private Dictionary<string, SoundClip> Name(Score score, SoundClip[] clips)
    {
        var bundle = m_Content.Bundle("bundle_audio_music");
        // Pairs layers and clips by position, so the clips must come in the order of score.Layers;
        // Zip drops what is left over on the longer side. A piece with one unnamed layer would be
        // called "win-", and the trimming makes that "win", while "diner-base" stays as it is.
        return score.Layers.Zip(clips).ToDictionary(
            pair => pair.First, pair => bundle.Add($"{score.Name}-{pair.First}".TrimEnd('-'), pair.Second));
    }

    /// <summary>
    /// Lists just the parameters that the state sets. The endings name none and get an empty array,
    /// not null.
    /// </summary>
    private static MusicStateInfo State(
        MusicManager.MusicState state, string path, params (string Name, float Value)[] parameters) => new()
    {
        musicStateName = state.ToString(),
        musicState = state,
        musicEventPath = path,
        parameters = Array.ConvertAll(parameters, one => new EventParameter { name = one.Name, value = one.Value }),
    };
}
