/*
 * Builds an animated gull from drawn parts and publishes him as two objects that share one
 * skeleton. Add calls MakeFigure, which lays out bones, slots and pictures, and then AddMovements,
 * which writes the clips. Most clips are chained from helpers: Speak moves the beak, Raise waves
 * the far wing and Bounce makes keys for squashing. Bones, slots and pictures are linked only by
 * the names in the constants, so a changed name must fit in all places, including the names of the
 * drawings.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Gull who takes part in conversations, with his own versions of all their animations.</summary>
internal sealed class AdmiralContent() : FeatureContent("admiral")
{
    /// <summary>Idle animation as a host.</summary>
    public const string Idle = "CinematicIdle";

    /// <summary>
    /// These names serve as slots and, apart from the eyes and mouth, as bones too. They also
    /// complete the names of drawings, so "far-wing" is drawn by "admiral-far-wing".
    /// </summary>
    private const string Body = "body", Wing = "wing", FarWing = "far-wing", Head = "head", Eyes = "eyes";
    private const string Mouth = "mouth", Lower = "beak-lower", Upper = "beak-upper";
    /// <summary>
    /// Names of pictures that clips put into a slot. Nothing is used where a slot should stop
    /// showing one.
    /// </summary>
    private const string Wide = "eyes-wide", Shut = "eyes-shut", Nothing = "";

    /// <summary>
    /// Time from a closed beak to an open one, and again from open to closed, so one cycle in Speak
    /// takes 240.
    /// </summary>
    private const float Syllable = 120;

    /// <summary>Null until <see cref="Add"/> has run.</summary>
    public SkeletonData Skeleton { get; private set; } = null!;

    /// <summary>
    /// The skeleton is made before the objects, since Show hands the same one to both.
    /// </summary>
    public override void Add(ContentBuild build)
    {
        const string name = "character_11_default";
        var bundle = build.Bundle("bundle_admiral");
        var figure = Skeleton = bundle.Add($"{name}_skeleton", MakeFigure(build.Art(Name)));
        // Raised, since the text box of conversations would hide him.
        Show(name).Transform.LocalPosition = new Vector3(Place(0, -58), 0);
        Show("character_11_map");

        SceneObject Show(string template)
        {
            var shown = SceneObject.Draft(template);
            shown.AddComponent<SkeletonAnimation>().Data = figure;
            return bundle.Add(template, shown);
        }
    }

    /// <summary>
    /// Parents come before their children: the body first, then wings and head, then both halves of
    /// the beak on the head. Turning the head therefore carries eyes, hat and beak along.
    /// </summary>
    private static SkeletonData MakeFigure(Artwork art)
    {
        var figure = new SkeletonDraft();
        figure.Bone(Body, "").Bone(FarWing, Body, Place(34, -64)).Bone(Wing, Body, Place(2, -68))
            .Bone(Head, Body, Place(4, -120), 8)
            .Bone(Lower, Head, Place(9, 10)).Bone(Upper, Head, Place(9, 6));
        // Made without a picture, like the mouth below, because the far wing appears only while a
        // clip shows it.
        figure.Slot(FarWing, FarWing);
        AddSlot(Body, Body);
        AddSlot(Wing, Wing);
        AddSlot("hat", Head);
        AddSlot(Eyes, Head);
        figure.Slot(Mouth, Head);
        AddSlot(Lower, Lower);
        AddSlot(Upper, Upper);
        // Adds the pictures that clips switch to. The open eyes need no line here, as AddSlot has
        // already given the slot its picture.
        figure.Picture(FarWing, FarWing, Sprite(FarWing)).Picture(Mouth, Mouth, Sprite(Mouth))
            .Picture(Eyes, Wide, Sprite(Wide)).Picture(Eyes, Shut, Sprite(Shut));
        AddMovements(figure);
        return figure.Finish();

        // For parts whose slot and drawing have the same name, which are visible from the start.
        void AddSlot(string slot, string bone) => figure.Slot(slot, bone, Sprite(slot));

        Sprite Sprite(string part) => art.SpriteOf($"admiral-{part}");
    }

    /// <summary>
    /// Clips are found by name, so the names must match what plays them. Keys of each track have to
    /// be in rising order of time, also where a helper has worked out some of them.
    /// </summary>
    private static void AddMovements(SkeletonDraft figure)
    {
        // Listening and idling share the same keys: slow breathing, a tilting head and two blinks,
        // closed from 1500 to 1640 and from 3900 to 4040.
        foreach (var name in new[] { TalkMovements.Listen, Idle })
            figure.Loop(name, 4800)
                .Squash(Body, (0, Vector2.One), (1200, new(1.01f, 0.985f)), (2400, Vector2.One), (3600, new(1.01f, 0.985f)))
                .Turn(Head, (0, 0), (900, -5), (2300, -5), (2700, 6), (4200, 4))
                .Show(Eyes, (1500, Shut), (1640, Eyes), (3900, Shut), (4040, Eyes));

        // Two phrases with a pause between them. The far wing is shown from 1380 to 2980, around
        // the second phrase, and is turned to -95 at both ends so that it comes and goes while
        // folded away.
        Speak(figure.Loop(TalkMovements.Talk, 3600), (60, 1200), (1440, 2900))
            .Turn(Body, (0, 0), (400, -3), (1300, 2), (2200, -3), (3100, 0))
            .Turn(Head, (0, 0), (300, 6), (800, -4), (1500, 7), (2200, -5), (3100, 0))
            .Show(FarWing, (1380, FarWing), (2980, Nothing))
            .Turn(FarWing, (1380, -95), (1620, 0), (1900, -14), (2180, 2), (2460, -12), (2740, 0), (2980, -95));

        // The squashing starts at 160, shortly after the beak begins to move at 120.
        Speak(figure.Clip("Laugh"), (120, 1500))
            .Turn(Head, (0, 0), (160, 16), (1500, 14), (1800, 0)).Show(Eyes, (140, Shut), (1600, Eyes))
            .Squash(Body, Bounce(160, 150, 9, new(1.03f, 0.96f)));
        Raise(figure.Clip("Shrug"), 200, 1300)
            .Turn(Head, (0, 0), (300, -10), (1200, -12), (1600, 0)).Turn(Wing, (0, 0), (260, -32), (1200, -30), (1500, 0));
        // Eyes stay wide until 1500, which is also when Raise hides the wing again (1300 + 200).
        Speak(Raise(figure.Clip("Gasp"), 120, 1300), (120, 700))
            .Show(Eyes, (80, Wide), (1500, Eyes)).Turn(Head, (0, 0), (160, 12), (1200, 10), (1600, 0))
            .Squash(Body, (0, Vector2.One), (90, new(1.06f, 0.92f)), (220, new(0.95f, 1.07f)), (420, Vector2.One),
                (1600, Vector2.One));
        Raise(figure.Clip("Wave"), 160, 1500).Turn(Head, (0, 0), (300, 5), (1400, 5), (1700, 0));
        figure.Clip("Think").Turn(Head, (0, 0), (400, -14), (1100, -14), (1500, 10), (2200, 10), (2600, 0))
            .Show(Eyes, (700, Shut), (1000, Eyes));
        figure.Clip("Sigh").Turn(Head, (0, 0), (300, 8), (900, -18), (1900, -16), (2500, 0))
            .Show(Eyes, (820, Shut), (1900, Eyes))
            .Squash(Body, (0, Vector2.One), (320, new(0.98f, 1.03f)), (950, new(1.04f, 0.94f)), (2500, Vector2.One));
        Speak(figure.Clip("Fume"), (200, 1500))
            .Turn(Wing, (0, 0), (200, -24), (350, 0), (500, -24), (650, 0), (800, -24), (950, 0), (1100, -24), (1300, 0))
            .Turn(Body, (0, 0), (250, -7), (1400, -6), (1800, 0));
        Speak(Raise(figure.Clip("Point"), 140, 1500), (200, 1200)).Turn(Body, (0, 0), (260, -5), (1500, -5), (1800, 0));
        figure.Clip("Proud").Turn(Head, (0, 0), (300, 16), (1600, 14), (2000, 0)).Show(Eyes, (320, Shut), (1500, Eyes))
            .Squash(Body, (0, Vector2.One), (350, new(1.02f, 1.05f)), (1600, new(1.02f, 1.04f)), (2000, Vector2.One));
        // Two hops of 26 pixels under both names, with peaks at 270 and 710. Each takes 150 up and
        // 150 down, and the wing waves throughout.
        foreach (var name in new[] { "Hooray", "CinematicExcited" })
            Speak(Raise(figure.Clip(name), 120, 1300), (120, 1200))
                .Move(Body, (0, default), (120, default), (270, Place(0, -26), Ease.OutQuadratic),
                    (420, default, Ease.InQuadratic), (560, default), (710, Place(0, -26), Ease.OutQuadratic),
                    (860, default, Ease.InQuadratic), (1500, default));
    }

    /// <summary>
    /// Opens and closes the beak during each span of words. Spans must start after 0, be in order
    /// and leave room between them, as a last cycle may run past its end: (60, 1200) starts cycles
    /// at 60, 300, 540, 780 and 1020, and the last closes at 1259.
    /// </summary>
    private static SkeletonClipDraft Speak(SkeletonClipDraft clip, params (float From, float To)[] words)
    {
        // Keys for the two halves are gathered over all spans and handed over in one call each.
        // The first key keeps the beak closed until the words begin.
        var (lower, upper) = (new List<Pose<float>> { (0, 0) }, new List<Pose<float>> { (0, 0) });
        foreach (var (from, to) in words)
        {
            for (var time = from; time < to; time += 2 * Syllable)
            {
                // The inside of the mouth is visible only around the widest opening, from 60 to
                // 180 of each cycle of 240.
                clip.Show(Mouth, (time + Syllable / 2, Mouth), (time + 1.5f * Syllable, Nothing));
                // The closing key lies 1 before the next cycle, which starts with a key of its
                // own. Without that, two keys would fall on the same time.
                lower.AddRange([(time, 0), (time + Syllable, -24), (time + 2 * Syllable - 1, 0)]);
                upper.AddRange([(time, 0), (time + Syllable, 7), (time + 2 * Syllable - 1, 0)]);
            }
        }
        return clip.Turn(Lower, [.. lower]).Turn(Upper, [.. upper]);
    }

    /// <summary>Raises the other wing from behind him.</summary>
    private static SkeletonClipDraft Raise(SkeletonClipDraft clip, float from, float to) => clip
        .Show(FarWing, (0, Nothing), (from, FarWing), (to + 200, Nothing))
        .Turn(FarWing, (from, -95), (from + 160, 4), (from + 380, -16), (from + 600, 4), (from + 820, -16), (to, 0),
            (to + 200, -95));

    /// <summary>
    /// Keys alternate between full size and the low shape. From 160 with a step of 150, full size
    /// is at 160, low at 310, full size at 460, and so on; the key at 0 holds full size until then.
    /// </summary>
    private static Pose<Vector2>[] Bounce(float from, float step, int times, Vector2 low) =>
    [
        (0, Vector2.One),
        .. Enumerable.Range(0, times + 1)
            .Select(i => new Pose<Vector2>(from + i * step, i % 2 == 0 ? Vector2.One : low)),
    ];

    /// <summary>
    /// Turns pixels of the drawing, where y grows downwards, into units with y upwards. Place(0,
    /// -26) is thus 26 pixels up.
    /// </summary>
    private static Vector2 Place(float x, float y) => new Vector2(x, -y) / Artwork.PixelsPerUnit;
}
