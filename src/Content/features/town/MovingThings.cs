/*
 * Makes the animated pieces that the town shares: clock hands, particle bursts and the strength
 * tester. Hands and bursts are built and added to the bundle when an instance is constructed, the
 * clips of the strength tester only when first asked for. AddHands and AddStrengthTester then
 * attach these shared assets to objects of the caller, so many clocks can use the same three
 * hands. Create one instance per bundle, because the asset names are fixed.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Pieces of the town that move by themselves.</summary>
internal sealed class MovingThings(ContentBuild build, BundleDraft bundle)
{
    private const float FramesPerSecond = 24;

    /// <summary>
    /// The order counts: AddHands picks hour, minute and second by index 0, 1 and 2. The words also
    /// form the names of the drawings, such as "clock-hand-hour", and of the assets.
    /// </summary>
    private static readonly string[] s_Hands = ["hour", "minute", "second"];

    private readonly SkeletonData[] m_Hands = [.. s_Hands.Select(hand => MakeHand(build, bundle, hand))];

    private FlashAnimRTData? m_Strength;

    /// <summary>Sparkles when a place shows another look. Stars would seem to be paid already.</summary>
    public SceneObject NewLook { get; } = MakeBurst(build, bundle, "new_look_sparkles", "sparkle-2", "sparkle-4");

    /// <summary>Stars that fly when the player pays with them.</summary>
    public SceneObject PaidStars { get; } = MakeBurst(build, bundle, "paid_stars", "star-17");

    /// <summary>Strength tester: the puck flies up, and the bell rings when it reaches the top.</summary>
    public FlashAnimRTData Strength
    {
        get
        {
            // Drawn on first use and kept, so "strength_clips" enters the bundle once at most, and
            // not at all without a tester.
            if (m_Strength == null)
                m_Strength = DrawStrength().AddTo(bundle, "strength_clips");
            return m_Strength;
        }
    }

    /// <summary>Adds hands to the face of a clock.</summary>
    /// <param name="face">Object at the centre of the face.</param>
    public void AddHands(RealDeviceTimeAnalogClock clock, SceneObject face, float size = 1)
    {
        (clock.hourHand, clock.minuteHand, clock.secondHand) = (Add(0), Add(1), Add(2));

        SkeletonAnimation Add(int number)
        {
            // Sorting orders are 10, 11 and 12, which puts the second hand in front of the minute
            // hand and that in front of the hour hand.
            var hand = SceneObject.Draft(s_Hands[number], face).AddComponent<SkeletonAnimation>();
            (hand.Data, hand.m_AnimationName, hand.loop, hand.SortingOrder) = (m_Hands[number], "Turn", true, 10 + number);
            hand.Transform.LocalScale = new Vector3(size, size, 1);
            return hand;
        }
    }

    public FlashAnimController AddStrengthTester(SceneObject owner)
    {
        owner.AddComponent<MeshRenderer>();
        owner.AddComponent<FlashAnimRenderer>().Data = Strength;
        var player = owner.AddComponent<FlashAnimController>();
        player.LabelToAutoPlay = "strike";
        owner.AddComponent<LoopAnimationWithDelay>().interval = 4;
        return player;
    }

    private static SkeletonData MakeHand(ContentBuild build, BundleDraft bundle, string hand)
    {
        const float turn = 12000;
        var figure = new SkeletonDraft().Bone("hand", "")
            .Slot("hand", "hand", build.Art("town/harbour").SpriteOf($"clock-hand-{hand}"));
        // One full turn, negative to go clockwise. Linear easing keeps angle and clip time in
        // proportion: a quarter of the clip, 3000 of 12000, is exactly -90 degrees. Any other
        // easing would make the hands point wrongly between the ends.
        figure.Clip("Turn").Turn("hand", (0, 0), (turn, -360, Ease.Linear));
        return bundle.Add($"clock_hand_{hand}", figure.Finish());
    }

    private static SceneObject MakeBurst(ContentBuild build, BundleDraft bundle, string name, params string[] drawings)
    {
        var made = SceneObject.Draft(name);
        var burst = made.AddComponent<ParticleEmitter>();
        burst.Bursts = [new Burst(0, 14)];
        burst.Sprites = Array.ConvertAll(drawings, build.Art("town").SpriteOf);
        (burst.Life, burst.Speed, burst.Opening) = (new Spread(0.5f, 0.9f), new Spread(1.6f, 3.4f), 360);
        (burst.Gravity, burst.Size, burst.Spin) = (3, new Spread(0.5f, 0.9f), new Spread(-160, 160));
        // A particle pops up from a fifth of its size to full size within 15% of its life, holds
        // it until 70% and shrinks to nothing, so it doesn't vanish abruptly.
        burst.SizeOverLife = new Curve(new CurveKey(0, 0.2f), new CurveKey(0.15f, 1), new CurveKey(0.7f, 1), new CurveKey(1, 0));
        return bundle.Add(name, made);
    }

    private FrameClips DrawStrength()
    {
        var art = build.Art("town/south");
        var (bell, puck) = (art["hammer-tower"].Joint("bell"), art["hammer-tower"].Joint("puck"));
        // 48 frames at 24 per second make a strike of two seconds.
        return new FrameClips(art, FramesPerSecond).Add("strike", 48, frame =>
        {
            // The mallet comes down, the puck goes up and falls again.
            var (lift, ring) = (Math.Clamp((frame.Share - 0.3f) / 0.5f, 0, 1), frame.Share is > 0.54f and < 0.8f);
            // A parabola that is 0 at both ends and 1 in the middle. Lift runs from 0 to 1 between
            // shares 0.3 and 0.8, so the puck peaks at 0.55, just after the bell starts at 0.54,
            // and lands as the ringing ends.
            var height = 4 * lift * (1 - lift);
            // Rises to 1 at share 0.2 and is back at 0 by 0.3, when the puck starts. At share 0.1
            // it is 0.5, which turns the mallet to -35 degrees; at 0.2 the angle is 0.
            var swing = frame.Share < 0.2f ? frame.Share * 5 : Math.Max(1 - (frame.Share - 0.2f) * 10, 0);
            frame.Show("hammer-tower")
                .Show("hammer-bell", bell, angle: ring ? 14 * MathF.Sin(frame.Share * 120) : 0)
                .Show("hammer-puck", Vector2.Lerp(puck, bell + new Vector2(0, 20), height))
                .Show("hammer-mallet", new Vector2(58, -4), angle: -70 + 70 * swing);
        });
    }
}
