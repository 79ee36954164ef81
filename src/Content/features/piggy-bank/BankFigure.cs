/*
 * Draws the skeleton and clips of a breakable bank from sprites whose names the caller passes.
 * Make sets up the bones, slots and pictures, then adds Intro, Idle, a Tap clip with its own idle
 * loop for every blow but the last, and a final Tap clip from Break. Swing adds the same mallet
 * stroke to each Tap clip, and the other tracks are timed from its impact at Blow. Clip names
 * carry the number of the blow, so whoever plays them must count from 1.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>Bank that falls onto the floor, takes some blows, and breaks. Times are milliseconds.</summary>
internal sealed class BankFigure(Artwork art)
{
    private const string Bank = "bank", Left = "left", Right = "right", Light = "light", Mallet = "mallet";
    private const string Whole = "whole", Hurt = "hurt", Nothing = "";

    /// <summary>Duration from the start of a blow to its impact.</summary>
    private const float Blow = 110;

    /// <param name="taps">Number of blows; the last one breaks the bank.</param>
    public SkeletonData Make(string whole, string hurt, string left, string right, string light, int taps)
    {
        var figure = new SkeletonDraft { UsualMix = 0 };
        // The bank and its halves hang from the floor without an offset, so the halves appear
        // exactly where the bank stood.
        figure.Bone("floor", "").Bone(Light, "floor", Place(0, 80)).Bone(Bank, "floor")
            .Bone(Left, "floor").Bone(Right, "floor").Bone(Mallet, "floor", Place(190, 90), -50);
        figure.Slot(Light, Light).Slot(Bank, Bank).Slot(Left, Left).Slot(Right, Right).Slot(Mallet, Mallet);
        figure.Picture(Light, Light, art.SpriteOf(light)).Picture(Bank, Whole, art.SpriteOf(whole))
            .Picture(Bank, Hurt, art.SpriteOf(hurt)).Picture(Left, Left, art.SpriteOf(left))
            .Picture(Right, Right, art.SpriteOf(right)).Picture(Mallet, Mallet, art.SpriteOf("mallet"));

        // The fall speeds up until it lands at 360 ms; the squash starts only then and is back to
        // normal size at 700.
        figure.Clip("Intro").Show(Bank, (0, Whole))
            .Move(Bank, (0, Place(0, 620)), (360, default, Ease.InQuadratic))
            .Squash(Bank, (360, new(0.95f, 1.06f)), (460, new(1.16f, 0.82f)), (580, new(0.95f, 1.07f)),
                (700, Vector2.One));
        Breathe(figure.Loop("Idle", 1500), Whole);
        // With 3 taps this makes Tap1, Tap1Idle, Tap2 and Tap2Idle, and Break makes Tap3. With 1
        // tap the loop is skipped and Tap1 breaks the bank.
        for (var tap = 1; tap < taps; tap++)
        {
            Swing(figure.Clip($"Tap{tap}").Show(Bank, (0, tap == 1 ? Whole : Hurt), (Blow, Hurt)))
                .Squash(Bank, (Blow, Vector2.One), (Blow + 50, new(1.14f, 0.82f)), (Blow + 150, new(0.94f, 1.08f)),
                    (Blow + 240, Vector2.One))
                .Show(Light, (0, tap == 1 ? Nothing : Light), (Blow, Light)).Scale(Light, (Blow, LightAfter(tap - 1)), (Blow + 150, LightAfter(tap)));
            // Holds the light at the size the blow left it, 0.75 after the first and 1 after the
            // second, so it does not jump between the clips.
            Breathe(figure.Loop($"Tap{tap}Idle", 900), Hurt).Show(Light, (0, Light)).Scale(Light, (0, LightAfter(tap)));
        }
        Break(figure.Clip($"Tap{taps}"));
        return figure.Finish();
    }

    /// <summary>Each blow lets more light out.</summary>
    private static float LightAfter(int taps) => 0.5f + 0.25f * taps;

    private static SkeletonClipDraft Breathe(SkeletonClipDraft clip, string picture) => clip.Show(Bank, (0, picture))
        .Squash(Bank, (0, Vector2.One), (450, new(1.02f, 0.98f)));

    /// <summary>
    /// The mallet strikes at 110 ms, swings back until 270 and is gone at 280.
    /// </summary>
    private static SkeletonClipDraft Swing(SkeletonClipDraft clip) => clip
        .Show(Mallet, (0, Mallet), (Blow + 170, Nothing))
        .Turn(Mallet, (0, 0), (Blow, 75, Ease.InQuadratic), (Blow + 160, 30));

    private static void Break(SkeletonClipDraft clip)
    {
        // The halves are thrown up for 160 ms after the impact and lie still at 530; the clip's
        // end is set 80 ms later, at 610.
        const float fallen = Blow + 420;
        Swing(clip).Show(Bank, (0, Hurt), (Blow, Nothing))
            .Show(Left, (0, Nothing), (Blow, Left)).Show(Right, (0, Nothing), (Blow, Right))
            .Show(Light, (0, Nothing), (Blow, Light))
            .Scale(Light, (Blow, 0.1f), (Blow + 200, 1.5f), (fallen, 1.3f))
            .Move(Left, (Blow, default), (Blow + 160, Place(-60, 40)), (fallen, Place(-84, -8)))
            .Move(Right, (Blow, default), (Blow + 160, Place(60, 40)), (fallen, Place(84, -8)))
            .Turn(Left, (Blow, 0), (fallen, 28)).Turn(Right, (Blow, 0), (fallen, -28))
            .Last(fallen + 80);
    }

    private static Vector2 Place(float x, float y) => new Vector2(x, y) / Artwork.PixelsPerUnit;
}
