/*
 * Builds the scene "GallerySounds", in which buttons, music and animations lead to sounds. Add
 * makes a camera that also carries the listener, then a page with panels, and collects the world
 * objects that the helpers return, since those are not below the screen and have to be listed in
 * AddScene. The coffee machine is made before the music buttons, because one of them starts its
 * controller. Sounds are chosen by event paths, and animation labels tie the machine and Nell to
 * theirs, so the same label has to appear on the animation and on its player.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Audio: voices of guests, positional sounds, and things that follow the music or make a sound when they move.
/// </summary>
internal sealed class GallerySoundsScene(BundleDraft bundle, Artwork kit, Artwork stations, SkeletonData nell)
{
    /// <summary>
    /// Start of the path of a guest's voice. What follows is the kind of line, a slash and the
    /// voice in lower case, as in "happy/high".
    /// </summary>
    private const string Voices = "event:/sfx/customers/";

    /// <summary>
    /// Word is the caption of a row and Event the matching piece of the path. They may differ:
    /// "Delighted" stands for "very_happy".
    /// </summary>
    private static readonly (string Word, string Event)[] s_Lines =
        [("Asks", "asks"), ("Eats", "eats"), ("Angry", "angry"), ("Happy", "happy"), ("Delighted", "very_happy")];

    public void Add()
    {
        var camera = SceneObject.Draft("MainCamera");
        camera.Tag = "MainCamera";
        camera.AddComponent<SoundListener>();
        // Half the height is 500 pixels, so the view is exactly the 1000 pixels high that At
        // assumes when it turns page positions into world positions.
        var view = camera.AddComponent<Camera>();
        (view.HalfHeight, view.Background) = (500 / Artwork.PixelsPerUnit, Palette.Cream);

        var screen = Pane.Screen("Gallery", kit);
        screen.Object.AddComponent<GallerySound>().m_Banks = ["SFX_Common_Venue", "Customer_VO"];
        var page = screen.Middle("Page", 1600, 1000);
        AddVoices(page.Panel(new Rect(60, 90, 700, 560)));
        var places = AddPlaces(page.Panel(new Rect(60, 720, 700, 200)));
        var machine = AddMachine();
        var lights = AddLights();
        AddMusic(page, machine.GetComponent<FlashAnimController>()!);
        bundle.AddScene("GallerySounds", [camera, screen.Object, machine, lights, MakeNell(), .. places]);
    }

    private static void AddVoices(Pane panel)
    {
        panel.Title("Voices");
        foreach (var (row, (word, line)) in s_Lines.Index())
        {
            // Five rows start at 70, 164, 258, 352 and 446. The last ends at 516, within the
            // panel's height of 560.
            var top = 70 + 94 * row;
            panel.Label(word, TextStyle.Headline.Left, new Rect(40, top, 200, 70));
            foreach (var (column, voice) in Enum.GetValues<GuestVoice>().Index())
            {
                // One column for each value of GuestVoice. The third ends at 230 + 2 * 148 + 136 =
                // 662 of 700; a fourth would end at 810, outside the panel.
                var button = panel.TealButton($"{voice}", new Rect(230 + 148 * column, top, 136, 70));
                var sound = button.SceneObject.AddComponent<ButtonSfx>();
                // Lowering the case invariantly keeps the path independent of the language
                // settings of the machine that builds it.
                sound.middlewareEventName = $"{Voices}{line}/{voice.ToString().ToLowerInvariant()}";
                button.Clicked.Calls(sound, s => s.PlayButtonPress);
            }
        }
    }

    /// <summary>Plays the same voice from three positions in the world.</summary>
    private static SceneObject[] AddPlaces(Pane panel)
    {
        panel.Title("Places");
        (string Word, Vector3 Place)[] places =
            [("Left", new(-12, 0, 0)), ("Far away", new(0, 0, 24)), ("Right", new(12, 0, 0))];
        // Making a source also adds its button to the panel. The spread runs the query once, here;
        // a query returned as it is would add the buttons again whenever it was enumerated.
        return [.. places.Select((place, i) =>
        {
            var source = SceneObject.Draft(place.Word);
            source.Transform.LocalPosition = place.Place;
            var player = source.AddComponent<AudioPlayer>();
            (player.m_AudioEventName, player.m_is3dSound) = (Voices + "happy/middle", true);
            var button = panel.HoneyButton(place.Word, new Rect(40 + 212 * i, 80, 196, 70));
            button.Clicked.Calls(player, p => p.PlayAudioEvent);
            return source;
        })];
    }

    private static void AddMusic(Pane page, FlashAnimController machine)
    {
        // No click is wired up for this button. The player sits on the button's own object and
        // lists ButtonPressed among the events that start it.
        var play = page.GreenButton("Play music", new Rect(850, 90, 300, 84));
        var song = play.SceneObject.AddComponent<AudioPlayer>();
        (song.m_AudioTypeToPlay, song.m_MusicStateToPlay) =
            (AudioPlayer.AudioType.Music, MusicManager.MusicState.VenueOutroWin);
        song.m_PlayEvents.Add(AudioPlayer.GameEventTrigger.ButtonPressed);
        page.TealButton("Make a coffee", new Rect(1190, 90, 300, 84)).Clicked.Calls(machine, m => m.TryAutoPlay);
    }

    /// <summary>
    /// A light for each beat of a bar, one for loud moments, and one for the second half of the piece.
    /// </summary>
    private SceneObject AddLights()
    {
        var lights = SceneObject.Draft("Lights");
        // Beats are counted from 1, and the light's number doubles as the beat it waits for.
        for (var beat = 1; beat <= 4; beat++)
            AddLight(beat).m_BeatTriggers = [beat];
        // Keeps the beat listener that AddLight switches on, and adds a range of loudness from
        // 0.02 to 0.15 and a blink colour of its own.
        var loud = AddLight(5);
        (loud.m_RMSRangeMin, loud.m_RMSRangeMax, loud.m_BlinkColors) = (0.02f, 0.15f, [Palette.Coral]);
        // Turns beats off and markers on, so this light depends on a marker called "answer" in the
        // timeline of the music.
        var answer = AddLight(6);
        (answer.m_TimelineBeatListener, answer.m_TimelineMarkerListener, answer.m_MarkerTriggers) =
            (false, true, ["answer"]);
        return lights;

        TileBlink AddLight(int number)
        {
            var light = SceneObject.Draft($"Light {number}", lights);
            // Lights stand 110 pixels apart, from x = 910 for number 1 to 1460 for number 6.
            light.Transform.LocalPosition = At(800 + 110 * number, 290);
            var picture = light.AddComponent<SpriteRenderer>();
            picture.Sprite = kit.SpriteOf("icon-music");
            var blink = light.AddComponent<TileBlink>();
            (blink.m_TimelineBeatListener, blink.m_BeatBlinkTime) = (true, 0.4f);
            // The resting colour is read from the blink component, which therefore has to be added
            // first. Picture and component then agree before the first blink.
            picture.Colour = blink.m_DefaultColor;
            return blink;
        }
    }

    /// <summary>Adds a machine that makes a sound when it starts.</summary>
    private SceneObject AddMachine()
    {
        var machine = SceneObject.Draft("Machine");
        machine.Transform.LocalPosition = At(1340, 820);
        machine.AddComponent<MeshRenderer>();
        machine.AddComponent<FlashAnimRenderer>().Data =
            DinerStations.CoffeeMachine(stations).AddTo(bundle, "sounding_machine_clips");
        var frames = machine.AddComponent<FlashAnimController>();
        // The same label is given to the sound player below. If one is renamed without the other,
        // the machine still runs but its start is no longer heard.
        frames.LabelToAutoPlay = "work";
        var sound = machine.AddComponent<AudioPlayerFlash>();
        (sound.m_StartLabelsToListenFor, sound.m_AudioEventName) =
            ("work", "event:/sfx/general_gameplay/pickup_drink");
        return machine;
    }

    /// <summary>Adds Nell, who speaks whenever she waves.</summary>
    private SceneObject MakeNell()
    {
        var shown = SceneObject.Draft("Nell");
        shown.Transform.LocalPosition = At(1010, 850);
        // The sequence alternates between "Idle1" and "Fidget5" and loops. The voice listens for
        // "Fidget5", so Nell speaks once in each round.
        var figure = shown.AddComponent<SkeletonAnimation>();
        (figure.Data, figure.m_AnimationName, figure.m_StateSequence) = (nell, "Idle1", ["Idle1", "Fidget5"]);
        (figure.playSequence, figure.loopSequence) = (true, true);
        var voice = shown.AddComponent<AudioPlayerSpine>();
        (voice.m_StartLabelsToListenFor, voice.m_AudioEventName) = (["Fidget5"], Voices + "happy/high");
        return shown;
    }

    /// <summary>From screen pixels to world coordinates.</summary>
    private static Vector3 At(float x, float y) => new Vector3(x - 800, 500 - y, 0) / Artwork.PixelsPerUnit;
}
