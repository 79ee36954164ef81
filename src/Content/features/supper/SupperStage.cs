/*
 * Drafts four small skeletons in code, for the sign, the curtain, the spotlight and the speakers,
 * from single pictures of the club's artwork. Each public method names bones, slots and clips,
 * then passes the draft to Add, which finishes it, stores it in the bundle and puts a figure on
 * the given pane. Clips must therefore be complete before Add is called. The figures are returned
 * so that the scene can hand them to the modal, which can start the other clips by name.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Animated parts of the supper club's stage. Times are milliseconds.</summary>
internal sealed class SupperStage(BundleDraft bundle, Artwork art)
{
    /// <summary>Offsets from the centre of the stage's floor.</summary>
    private const float CurtainTop = 366, CurtainSide = 416, SpeakerSide = 352;

    /// <summary>
    /// Names of bones and slots at once, and the beginnings of the names of the speakers' cones and
    /// notes.
    /// </summary>
    private const string Left = "left", Right = "right";

    /// <summary>Neon sign that flickers when it is switched on, and now and then later.</summary>
    public SkeletonGraphic AddSign(Pane place)
    {
        const string neon = "neon", heard = VVELevelSelectModal.SoundEvent;
        // Without a mix, one clip replaces another at once, and the hard flicker is not blended
        // away.
        var sign = new SkeletonDraft { UsualMix = 0 }.Bone(neon, "").Slot(neon, neon, art.SpriteOf("club-neon"));
        // The sign starts dark, flashes at 100 and 340, and stays lit from 500. It ends at 1,
        // where "Idle" begins, so the change between them does not show.
        sign.Clip("Intro_Background")
            .Fade(neon, (0, 0), (80, 0), (100, 1), (160, 0.1f), (320, 0.1f), (340, 1), (400, 0.2f), (480, 0.2f), (500, 1), (900, 1));
        // Lit for 5.2 seconds, then two dips within 220 ms, then lit again until 9000. The sound
        // event fires at 5200, just as the first dip begins.
        sign.Loop("Idle", 9000)
            .Fade(neon, (0, 1), (5200, 1), (5220, 0.3f), (5280, 1), (5340, 0.2f), (5400, 0.2f), (5420, 1))
            .Call(5200, heard);
        return Add(place, "supper_sign", sign, "Idle", isLooped: true);
    }

    /// <summary>Curtain that opens when the player comes in from the town.</summary>
    public SkeletonGraphic AddCurtain(Pane floor)
    {
        const float width = 1.05f;
        var curtain = new SkeletonDraft()
            .Bone(Left, "", Place(-CurtainSide, CurtainTop), scale: new Vector2(width, 1))
            .Bone(Right, "", Place(CurtainSide, CurtainTop), scale: new Vector2(-width, 1))
            .Slot(Left, Left, art.SpriteOf("club-curtain")).Slot(Right, Right, art.SpriteOf("club-curtain"));
        var opens = curtain.Clip("Open");
        // Both halves stay closed for 200 ms, then narrow to a fifth by 700 and fade out between
        // 600 and 850. The clip does not loop, so the curtain stays gone.
        foreach (var side in new[] { Left, Right })
            opens.Squash(side, (0, Vector2.One), (200, Vector2.One), (700, new Vector2(0.2f, 1)))
                .Fade(side, (0, 1), (600, 1), (850, 0));
        return Add(floor, "supper_curtain", curtain, "Open", isLooped: false);
    }

    /// <summary>Spotlight on the host of the evening.</summary>
    public SkeletonGraphic AddSpotlight(Pane lamp)
    {
        const string beam = "beam";
        var light = new SkeletonDraft().Bone(beam, "").Slot(beam, beam, art.SpriteOf("club-beam"));
        // The beam turns from -2 to 5 in the first half of the loop, which leaves 2600 ms before
        // it starts anew.
        light.Loop("Idle", 5200).Turn(beam, (0, -2), (2600, 5));
        return Add(lamp, "supper_spotlight", light, "Idle", isLooped: true);
    }

    public SkeletonGraphic AddSpeakers(Pane floor)
    {
        var speakers = new SkeletonDraft();
        foreach (var (side, x) in new[] { (Left, -SpeakerSide), (Right, SpeakerSide) })
        {
            var (cone, note) = (side + " cone", side + " note");
            // Cone and note hang from the speaker's bone, so they follow when it is squashed.
            // Slots are added from back to front: speaker, cone, note.
            speakers.Bone(side, "", Place(x, 0)).Bone(cone, side, Place(0, 48)).Bone(note, side, Place(0, 130))
                .Slot(side, side, art.SpriteOf("club-speaker")).Slot(cone, cone, art.SpriteOf("club-speaker-cone"))
                .Slot(note, note, art.SpriteOf("club-note"));
        }
        var (idle, active) = (speakers.Loop("Speaker_Idle", 1600), speakers.Clip("Speaker_Active"));
        foreach (var side in new[] { Left, Right })
        {
            var (cone, note) = (side + " cone", side + " note");
            // Sets the note to invisible from the start, since only the active clip shows it.
            idle.Scale(cone, (0, 1), (800, 1.03f)).Fade(note, (0, 0));
            // The cone beats five times in a second, and the box gives way on the first and third
            // beat, at 90 and 450. Meanwhile the note appears within 120 ms, drifts 20 aside and
            // 70 up, and is gone at 1000.
            active.Scale(cone, (0, 1), (90, 1.2f), (180, 1), (270, 1.2f), (360, 1), (450, 1.2f), (540, 1), (630, 1.2f), (720, 1), (810, 1.2f), (1000, 1))
                .Squash(side, (0, Vector2.One), (90, new Vector2(1.05f, 0.96f)), (180, Vector2.One), (450, new Vector2(1.05f, 0.96f)), (540, Vector2.One))
                .Move(note, (0, default), (1000, Place(20, 70))).Fade(note, (0, 0), (120, 1), (700, 1), (1000, 0));
        }
        return Add(floor, "supper_speakers", speakers, "Speaker_Idle", isLooped: true);
    }

    /// <summary>
    /// Turns pixels of the artwork into units of the skeleton. Here y grows upwards, unlike in
    /// panes: CurtainTop is 366 above a floor at 516, thus at 150 on the stage.
    /// </summary>
    private static Vector2 Place(float x, float y) => new Vector2(x, y) / Artwork.PixelsPerUnit;

    /// <summary>
    /// The movement has to be the name of a clip in the draft, and the name has to differ from
    /// those of other skeletons in the bundle.
    /// </summary>
    private SkeletonGraphic Add(Pane place, string name, SkeletonDraft draft, string movement, bool isLooped)
    {
        var figure = place.Object.AddComponent<SkeletonGraphic>();
        figure.Data = bundle.Add(name, draft.Finish());
        (figure.StartingAnimation, figure.StartingLoop, figure.TakesRays) = (movement, isLooped, false);
        return figure;
    }
}
