/*
 * Puts a radio in the diner that plays a tune, and registers that tune and the one of the credits
 * with the sound plan. AddSounds and AddTo are separate entry points that meet in the constants:
 * the event path and bank that AddTo gives the player are those AddSounds registers. AddTo has
 * MakeFigure draft the skeleton, hands it to the floor, and then lets AddDial hang a blinking dial
 * on one of its bones.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Radio on the shelf. Its music also plays in the credits.</summary>
internal static class DinerRadio
{
    private const string Bank = "Venue_1_Radio";
    private const string CreditsBank = "Credits_Music";
    private const string Tune = "event:/music/venue_1/radio";
    private const string CreditsTune = "event:/music/credits/pimsy_song";

    /// <summary>Milliseconds of four beats.</summary>
    private const float Bar = 1500;

    /// <summary>Offset from the centre of its foot, right and up.</summary>
    private static readonly Vector2 s_Dial = new Vector2(22, 29) / Artwork.PixelsPerUnit;

    public static void AddSounds(SoundPlan sounds)
    {
        sounds.AddBank(Bank, "bundle_audio_venue_1_radio");
        // In the bundle of the credits, so that it is loaded together with them.
        sounds.AddBank(CreditsBank, ScenePaths.kCreditsMenu.bundle!);
        AddTune(Tune, Bank);
        AddTune(CreditsTune, CreditsBank);
        sounds.Play(MusicManager.MusicState.PimsySong, CreditsTune);

        void AddTune(string path, string bank) => sounds.Pieces.Add(
            new MusicPiece(path, music => music.InTime("radio", new SoundEvent { Layers = [music.Layer("radio")] }))
            {
                Bank = bank,
            });
    }

    public static void AddTo(RestaurantBuilder floor)
    {
        var art = floor.RoomDrawings;
        var player = floor.MusicPlayer("Radio", MakeFigure(art), new(1312, 181), new Rect(-52, -68, 104, 76));
        (player.m_EventToPlay, player.m_BankToLoad) = (Tune, Bank);
        (player.m_EventStartSfx, player.m_EventEndSfx) =
            ("event:/sfx/venue_1/radio_on", "event:/sfx/venue_1/radio_off");
        AddDial(player, art);
    }

    /// <summary>Adds a dial that lights up on the first and third beat of each bar.</summary>
    private static void AddDial(VenueTapAnimationAudio player, Artwork art)
    {
        // Read from the player, so MusicPlayer must have made the radio before this runs.
        var radio = player.m_SpineSkeleton;
        var dial = SceneObject.Draft("Dial", radio.SceneObject);
        var picture = dial.AddComponent<SpriteRenderer>();
        (picture.Sprite, picture.SortingOrder) = (art.SpriteOf("radio-dial"), radio.SortingOrder + 1);
        var light = dial.AddComponent<TileBlink>();
        (light.m_TimelineBeatListener, light.m_BeatTriggers, light.m_BeatBlinkTime) = (true, [1, 3], 0.6f);
        light.m_Radio = player;
        // The same grey goes to both, so that the dial starts in the colour the blinker takes as
        // its default.
        picture.Colour = light.m_DefaultColor = new Colour(0.62f, 0.6f, 0.66f);
        // The name must match the bone in MakeFigure. Its parent is the body, so the dial swings
        // along.
        var place = dial.AddComponent<BoneFollower>();
        (place.Source, place.Bone) = (radio, "dial");
    }

    private static SkeletonDraft MakeFigure(Artwork art)
    {
        var radio = new SkeletonDraft();
        radio.Bone("body", "").Bone("dial", "body", s_Dial).Slot("body", "body", art.SpriteOf("radio-body"));
        radio.Loop("idle", Bar);
        // The body tips to the other side on each beat, every 375 ms, and is tall on the beat and
        // squat 187.5 ms later.
        var playing = radio.Loop("playing", Bar)
            .Turn("body", (0, -2.5f), (Bar / 4, 2.5f), (Bar / 2, -2.5f), (3 * Bar / 4, 2.5f))
            .Scale("body", (0, 1.04f), (Bar / 8, 0.98f), (Bar / 4, 1.04f), (3 * Bar / 8, 0.98f),
                (Bar / 2, 1.04f), (5 * Bar / 8, 0.98f), (3 * Bar / 4, 1.04f), (7 * Bar / 8, 0.98f));
        AddNote("note 1", -16, start: 0);
        // Half a bar after the first, so that they take turns. Its fade runs from 750 to 2100 ms,
        // past the 1500 ms of the loop.
        AddNote("note 2", 18, start: Bar / 2);
        return radio;

        // Adds a musical note that rises from the radio and fades once a bar.
        void AddNote(string name, float x, float start)
        {
            var foot = new Vector2(x, 62) / Artwork.PixelsPerUnit;
            // The bone hangs on the root instead of the body, so that notes rise straight while
            // the radio swings.
            radio.Bone(name, "", foot).Slot(name, name).Picture(name, "note", art.SpriteOf("radio-note"));
            playing.Show(name, (0, "note"))
                .Move(name, (start, default), (start + 0.9f * Bar, new Vector2(x, 44) / Artwork.PixelsPerUnit))
                .Fade(name, (start, 0), (start + 0.2f * Bar, 1), (start + 0.6f * Bar, 1), (start + 0.9f * Bar, 0));
        }
    }
}
