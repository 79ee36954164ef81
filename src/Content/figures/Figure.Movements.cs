using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>Converts movements to animations of the skeleton.</summary>
internal sealed partial class Figure
{
    private const float BlinkTime = 110;
    private const float BreathTime = 1800;
    private const float SyllableTime = 95;

    /// <summary>Milliseconds by which head and forearms lag behind the body.</summary>
    private const float HeadLag = 30;

    /// <summary>Angle from which a raised near hand is mirrored, in degrees. Its thumb would point down otherwise.</summary>
    private const float RaisedHand = 60;

    private static readonly string[] s_Syllables =
        ["speak", "laugh", "speak", "mouth", "laugh", "speak", "mouth", "speak", "laugh", "laugh", "mouth"];

    /// <summary>Rotated bones, in clockwise degrees.</summary>
    private static readonly (string Bone, float Lag, Func<BodyPose, float> Angle)[] s_Turns =
    [
        ("torso", 0, pose => pose.Lean),
        ("head", HeadLag, pose => pose.Head),
        ("near-arm", 0, pose => pose.NearArm.Upper),
        ("near-forearm", HeadLag, pose => pose.NearArm.Lower),
        ("near-hand", HeadLag, pose => pose.NearArm.Hand),
        ("far-arm", 0, pose => pose.FarArm.Upper),
        ("far-forearm", HeadLag, pose => pose.FarArm.Lower),
        ("far-hand", HeadLag, pose => pose.FarArm.Hand),
        ("near-leg", 0, pose => pose.NearLeg.Upper),
        ("near-shin", 0, pose => pose.NearLeg.Lower),
        ("far-leg", 0, pose => pose.FarLeg.Upper),
        ("far-shin", 0, pose => pose.FarLeg.Lower),
        ("near-brow", 0, pose => 25 * pose.Frown),
        ("far-brow", 0, pose => -25 * pose.Frown),
        ("near-corner", 0, pose => 17 * pose.Smile),
        ("near-tip", 0, pose => 22 * pose.Smile),
        ("far-corner", 0, pose => -17 * pose.Smile),
        ("far-tip", 0, pose => -22 * pose.Smile),
    ];

    /// <summary>Moved bones, in drawing pixels from the bone's rest position in this view.</summary>
    private static readonly (string Bone, Func<BodyPose, Vector2> Way)[] s_Moves =
    [
        ("head", _ => default),
        ("near-leg", pose => new Vector2(0, -pose.NearStep)),
        ("far-leg", pose => new Vector2(0, -pose.FarStep)),
        ("near-brow", pose => new Vector2(0, 2.5f * pose.Frown - 3 * pose.Brows)),
        ("far-brow", pose => new Vector2(0, 2.5f * pose.Frown - 3 * pose.Brows)),
        ("near-eye", _ => default),
        ("mouth", pose => new Vector2(0, pose.Smile)),
        ("near-corner", _ => default),
        ("far-corner", _ => default),
    ];

    private static readonly (string Bone, Func<BodyPose, Vector2> Size)[] s_Sizes =
    [
        ("root", pose => new Vector2(1 / pose.Height, pose.Height)),
        ("near-lid", pose => new Vector2(1, pose.Frown)),
        ("far-lid", pose => new Vector2(1, pose.Frown)),
    ];

    public Figure Learn(params IEnumerable<Movement> movements)
    {
        foreach (var movement in movements)
        {
            var clip = movement.Loop > 0 ? m_Draft.Loop(movement.Name, movement.Loop) : m_Draft.Clip(movement.Name);
            Show(clip, movement);
            Turn(clip, movement);
            Move(clip, movement);
            Squash(clip, movement);
            Follow(clip, movement);
            if (movement.HasLoad)
                Carry(clip, movement);
        }
        return this;
    }

    /// <summary>
    /// Adds an animation of an arm that holds something up beside the body, to be layered over other movements.
    /// </summary>
    public Figure LearnToHold(string name, string side)
    {
        var sign = side == "near" ? -1 : 1;
        m_Draft.Loop(name, BreathTime)
            .Turn($"{side}-arm", (0, sign * 36f), (BreathTime / 2, sign * 37f))
            .Turn($"{side}-forearm", (0, sign * 58f), (BreathTime / 2, sign * 56f))
            .Turn($"{side}-hand", (0, 0))
            .Show($"{side}-hand", (0, "hand-hold"))
            .Show($"{side}-thumb", (0, "thumb"));
        return this;
    }

    /// <summary>
    /// Adds an animation of both hands on the bar of a cart, before or behind the body, to be layered over a walk.
    /// </summary>
    /// <param name="angle">Forward angle of the arms.</param>
    public Figure LearnToSteer(string name, float angle)
    {
        var clip = m_Draft.Loop(name, BreathTime);
        foreach (var (side, more) in new[] { ("near", 0f), ("far", 5f) })
        {
            clip.Turn($"{side}-arm", (0, angle + more)).Turn($"{side}-forearm", (0, angle / 4))
                .Turn($"{side}-hand", (0, 0)).Show($"{side}-hand", (0, "hand-hold")).Show($"{side}-thumb", (0, "thumb"));
        }
        return this;
    }

    /// <summary>
    /// Adds anger, to be layered over any movement with variable strength. The lids stay out of it: even slightly
    /// lowered ones make a content guest scowl.
    /// </summary>
    public Figure LearnAnger(string name)
    {
        var clip = m_Draft.Loop(name, BreathTime);
        var anger = new Movement(name, BreathTime, (0, BodyPose.Limp with { Smile = -0.6f, Frown = 0.9f }));
        Turn(clip, anger);
        return this;
    }

    private void Show(SkeletonClipDraft clip, Movement movement)
    {
        var view = movement.View;
        foreach (var part in PartsIn(s_FrontOrder))
        {
            var seen = part.SeenFrom(view);
            if (seen != part.Front)
                clip.Show(part.Slot, (0, m_Draft.HasPicture(part.Slot, seen) ? seen : ""));
        }
        // Shows frowning lids, whose height follows the strength of the frown. Shut ones are too small to cover them.
        string[] frowning = view switch { View.Front => ["near-lid", "far-lid"], View.Side => ["near-lid"], _ => [] };
        foreach (var lid in frowning)
        {
            clip.Show(lid, (0, movement.IsAsleep ? "" : "frown"));
            foreach (var time in movement.Blinks)
                clip.Show(lid, (time, ""), (time + BlinkTime, "frown"));
        }
        if (movement.IsSitting)
        {
            clip.Show("shadow", (0, ""));
            if (Has("lap"))
                clip.Show(Lap, (0, "lap"));
        }
        if (movement.IsOverSitting && Has("lap"))
            clip.Show(Lap, (0, ""));
        var order = OrderOf(movement);
        if (order != s_FrontOrder)
            clip.Order(0, [.. PartsIn(order).Select(part => part.Slot)]);

        if (movement.HasTool)
            clip.Show("tool", (0, "tool")).Show("far-hand", (0, "hand-hold")).Show("far-thumb", (0, "thumb"));

        var suffix = view == View.Side ? "-side" : "";
        if (movement.IsAsleep)
            clip.Show("lids", (0, "shut" + suffix));
        foreach (var time in movement.Blinks)
            clip.Show("lids", (time, "shut" + suffix), (time + BlinkTime, ""));
        if (movement.ThumbUp is var (up, down))
            clip.Show("far-hand", (up, "thumb-up"), (down, "far-hand"));
        foreach (var (from, to) in movement.Laughs)
        {
            clip.Show("mouth", (from, "laugh" + suffix), (to, suffix.Length > 0 ? "lips-side" : "mouth"));
            if (movement.Loop > 0 && to > movement.Loop)
                clip.Show("mouth", (0, "laugh" + suffix));
        }
        // Raised corners would turn a complaint into a laugh.
        var isCross = Array.Exists(movement.Poses, static pose => pose.Value.Smile < 0);
        foreach (var (from, to) in movement.Speaks)
            Speak(clip, from, to, isCross);
        if (view == View.Front)
            MirrorRaisedHand(clip, movement);
    }

    /// <summary>Changes the picture at once: a gradually mirrored hand would become a thin line.</summary>
    private static void MirrorRaisedHand(SkeletonClipDraft clip, Movement movement)
    {
        var angle = movement.Draw(pose => pose.NearArm.Upper + pose.NearArm.Lower + pose.NearArm.Hand);
        var wasRaised = false;
        for (var time = 0f; time <= movement.Length; time += Step)
        {
            var isRaised = angle.At(time / 1000) > RaisedHand;
            if (isRaised != wasRaised)
                clip.Show("near-hand", (time, isRaised ? "hand-raised" : "near-hand"));
            wasRaised = isRaised;
        }
    }

    /// <summary>Opens and closes the mouth as for a few syllables.</summary>
    private static void Speak(SkeletonClipDraft clip, float from, float to, bool isCross)
    {
        for (var i = 0; from + i * SyllableTime < to; i++)
        {
            var mouth = s_Syllables[i % s_Syllables.Length];
            clip.Show("mouth", (from + i * SyllableTime, isCross && mouth == "laugh" ? "speak" : mouth));
        }
        clip.Show("mouth", (to, "mouth"));
    }

    private static string[] OrderOf(Movement movement) =>
        movement.IsSitting ? s_SittingOrder
        : movement.HasArmsInFront ? s_EmbracingOrder
        : movement.HasArmsBehind ? s_OutstretchedOrder
        : movement.View == View.Side ? s_SideOrder
        : movement.View == View.Back ? s_BackOrder
        : s_FrontOrder;

    private static void Turn(SkeletonClipDraft clip, Movement movement)
    {
        foreach (var (bone, lag, angle) in s_Turns)
        {
            var poses = PosesOf(movement, lag, pose => -angle(pose));
            if (poses.Any(pose => pose.Value != 0))
                clip.Turn(bone, poses);
        }
    }

    private void Move(SkeletonClipDraft clip, Movement movement)
    {
        foreach (var (bone, way) in s_Moves)
        {
            var joint = m_Joints[movement.View][bone] - m_Joints[View.Front][bone];
            var poses = PosesOf(movement, 0, pose => ToWorld(joint + way(pose)));
            if (poses.Any(pose => pose.Value != default))
                clip.Move(bone, poses);
        }
    }

    private static void Squash(SkeletonClipDraft clip, Movement movement)
    {
        foreach (var (bone, size) in s_Sizes)
        {
            var poses = PosesOf(movement, 0, size);
            if (poses.Any(pose => pose.Value != Vector2.One))
                clip.Squash(bone, poses);
        }
    }

    /// <summary>Reduces constant values to a single key pose.</summary>
    private static Pose<TValue>[] PosesOf<TValue>(Movement movement, float lag, Func<BodyPose, TValue> value)
        where TValue : struct, IEquatable<TValue>
    {
        var poses = movement.Poses
            .Select(pose => new Pose<TValue>(Late(movement, pose.Milliseconds, lag), value(pose.Value), pose.Ease))
            .ToArray();
        return Array.TrueForAll(poses, pose => pose.Value.Equals(poses[0].Value)) ? [(0, poses[0].Value)] : poses;
    }

    /// <summary>Limits the lag so that one-time movements begin and end with all parts in place.</summary>
    private static float Late(Movement movement, float time, float lag) =>
        movement.Loop > 0 || (time > 0 && time + lag < movement.Length) ? time + lag : time;
}
