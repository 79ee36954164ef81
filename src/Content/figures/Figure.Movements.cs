using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>How a figure learns a movement.</summary>
internal sealed partial class Figure
{
    /// <summary>Milliseconds by which parts follow the body.</summary>
    private const float HeadLag = 30;
    private const float CarryLag = 60;
    private const float HairLag = 80;

    private const float BlinkTime = 110;
    private const float BreathTime = 1800;

    /// <summary>Milliseconds between the poses of what follows from others.</summary>
    private const float Step = 30;

    /// <summary>Degrees with the clock.</summary>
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
        ("near-corner", 0, pose => 28 * pose.Smile),
        ("far-corner", 0, pose => -28 * pose.Smile),
    ];

    /// <summary>Measures of the drawings, from where the bone begins in this view.</summary>
    private static readonly (string Bone, Func<BodyPose, Vector2> Way)[] s_Moves =
    [
        ("head", _ => default),
        ("near-leg", pose => new Vector2(0, -pose.NearStep)),
        ("far-leg", pose => new Vector2(0, -pose.FarStep)),
        ("near-brow", pose => new Vector2(0, 2.5f * pose.Frown - 3 * pose.Brows)),
        ("far-brow", pose => new Vector2(0, 2.5f * pose.Frown - 3 * pose.Brows)),
        ("near-lid", _ => default),
        ("far-lid", _ => default),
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

    /// <summary>An arm that holds something up beside the body. It is laid over whatever the others do.</summary>
    public Figure LearnToHold(string name, string side)
    {
        var sign = side == "near" ? -1 : 1;
        m_Draft.Loop(name, BreathTime)
            .Turn($"{side}-arm", (0, sign * 26f), (BreathTime / 2, sign * 27f))
            .Turn($"{side}-forearm", (0, sign * 76f), (BreathTime / 2, sign * 74f))
            .Turn($"{side}-hand", (0, 0))
            .Show($"{side}-hand", (0, "hand-hold"))
            .Show($"{side}-thumb", (0, "thumb"));
        return this;
    }

    /// <summary>Anger that is laid over any movement, as strongly as it is felt.</summary>
    public Figure LearnAnger(string name)
    {
        var clip = m_Draft.Loop(name, BreathTime);
        var anger = new Movement(name, BreathTime, (0, BodyPose.Limp with { Smile = -1.2f, Frown = 1 }));
        Turn(clip, anger);
        Squash(clip, anger);
        return this;
    }

    private void Show(SkeletonClipDraft clip, Movement movement)
    {
        var view = movement.View;
        foreach (var part in m_Groups.SelectMany(group => group))
        {
            var seen = part.SeenFrom(view);
            if (seen != part.Front)
                clip.Show(part.Slot, (0, Has(seen) ? seen : ""));
        }
        if (movement.IsSitting)
        {
            clip.Show("shadow", (0, ""));
            if (Has("lap"))
                clip.Show("lap", (0, "lap"));
        }
        if (OrderOf(movement) != m_Groups)
            clip.Order(0, [.. OrderOf(movement).SelectMany(group => group).Select(part => part.Slot)]);

        var suffix = view == View.Side ? "-side" : "";
        foreach (var time in movement.Blinks)
            clip.Show("lids", (time, "shut" + suffix), (time + BlinkTime, ""));
        foreach (var (from, to) in movement.Laughs)
        {
            clip.Show("mouth", (from, "laugh" + suffix), (to, suffix.Length > 0 ? "lips-side" : "mouth"));
            if (movement.Loop > 0 && to > movement.Loop)
                clip.Show("mouth", (0, "laugh" + suffix));
        }
    }

    private IEnumerable<FigurePart[]> OrderOf(Movement movement)
    {
        if (m_Groups is not
            [var shadow, var farLeg, var nearLeg, var hairBehind, var farArm, var torso, var lap, var head, var load, var nearArm])
            throw new InvalidOperationException("The groups have changed.");
        if (movement.IsSitting)
            return [shadow, hairBehind, farArm, farLeg, torso, nearLeg, lap, head, load, nearArm];
        if (movement.HasArmsInFront)
            return [shadow, farLeg, nearLeg, hairBehind, torso, lap, head, load, farArm, nearArm];
        return movement.View switch
        {
            View.Side => [shadow, farArm, farLeg, nearLeg, hairBehind, torso, lap, head, load, nearArm],
            View.Back => [shadow, farLeg, nearLeg, farArm, nearArm, hairBehind, torso, lap, head, load],
            _ => m_Groups,
        };
    }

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

    /// <summary>One pose is enough for what does not change.</summary>
    private static Pose<TValue>[] PosesOf<TValue>(Movement movement, float lag, Func<BodyPose, TValue> value)
        where TValue : struct, IEquatable<TValue>
    {
        var poses = movement.Poses
            .Select(pose => new Pose<TValue>(Late(movement, pose.Milliseconds, lag), value(pose.Value), pose.Ease)).ToArray();
        return Array.TrueForAll(poses, pose => pose.Value.Equals(poses[0].Value)) ? [(0, poses[0].Value)] : poses;
    }

    /// <summary>What happens once begins and ends as a whole.</summary>
    private static float Late(Movement movement, float time, float lag) =>
        movement.Loop > 0 || (time > 0 && time + lag < movement.Length) ? time + lag : time;

    /// <summary>The hips stand on the feet; shoulders and hair come a little later than the hips; the chest breathes.</summary>
    private void Follow(SkeletonClipDraft clip, Movement movement)
    {
        var body = new MovingBody(movement);
        var sway = movement.Draw(pose => pose.Sway);
        Sample("hips", time => new Vector2(sway.At(time / 1000), m_Standing - HeightAt(time)));
        foreach (var side in s_Sides)
        {
            var joint = m_Joints[movement.View][$"{side}-shoulder"] - m_Joints[View.Front][$"{side}-shoulder"];
            Sample($"{side}-shoulder", time => joint + new Vector2(0, 0.5f * (HeightAt(time) - HeightAt(time - CarryLag))));
        }
        Sample("hair", time => new Vector2(0, 0.25f * (HeightAt(time) - HeightAt(time - HairLag))));
        var turns = Times().Select(time => new Pose<float>(time, 0.3f * (TurnAt(time) - TurnAt(time - HairLag)))).ToArray();
        if (turns.Any(turn => Math.Abs(turn.Value) > 0.3f))
            clip.Turn("hair", turns);
        if (movement.Loop > 0 && movement.Loop % BreathTime == 0)
            clip.Squash("torso", [.. Breaths()]);

        float HeightAt(float time) => movement.IsSitting
            ? SeatHeight + body.At(time).Lift
            : HeightOn(body.At(time), movement.View) + body.At(time).Lift;

        float TurnAt(float time) => body.At(time).Lean + body.At(time).Head;

        IEnumerable<float> Times()
        {
            var count = (int)MathF.Ceiling(movement.Length / Step);
            return Enumerable.Range(0, movement.Loop > 0 ? count : count + 1).Select(i => i * movement.Length / count);
        }

        void Sample(string bone, Func<float, Vector2> way)
        {
            var poses = Times().Select(time => new Pose<Vector2>(time, ToWorld(way(time)))).ToArray();
            if (Array.TrueForAll(poses, pose => Vector2.Distance(pose.Value, poses[0].Value) < 0.2f * Unit))
                poses = [(0, poses[0].Value)];
            if (poses.Any(pose => pose.Value.Length() > 0.05f * Unit))
                clip.Move(bone, poses);
        }

        IEnumerable<Pose<Vector2>> Breaths()
        {
            for (var time = 0f; time < movement.Loop; time += BreathTime)
            {
                yield return (time, Vector2.One);
                yield return (time + BreathTime / 2, new Vector2(1.005f, 1.015f));
            }
        }
    }

    private void Carry(SkeletonClipDraft clip, Movement movement)
    {
        var chest = new Vector2(2, -8);
        clip.Show("load", (0, "load"));
        if (movement.Drop is not { } drop)
        {
            clip.Move("load", (0, ToWorld(chest)));
            return;
        }
        var floor = new Vector2(10, m_Standing);
        clip.Move("load", (drop, ToWorld(chest)), (drop + 260, ToWorld(floor), Ease.InQuadratic),
                (drop + 350, ToWorld(floor - new Vector2(0, 10)), Ease.OutQuadratic), (drop + 440, ToWorld(floor), Ease.InQuadratic))
            .Squash("load", (drop + 250, Vector2.One), (drop + 290, new Vector2(1.12f, 0.84f)), (drop + 370, Vector2.One))
            .Turn("load", (drop, 0), (drop + 260, -9), (drop + 440, -5));
    }

    /// <summary>
    /// From the lower sole to the hips. Legs that are pulled up stand farther in the picture, not higher.
    /// </summary>
    private float HeightOn(BodyPose pose, View view)
    {
        var (knee, shin) = (PartOf("leg-upper").Joint("knee"), PartOf("leg-lower"));
        var (heel, toe) = (shin.Joint("heel"), shin.Joint("toe"));
        return Math.Max(
            Reach("near-leg", pose.NearLeg), Reach("far-leg", pose.FarLeg));

        float Reach(string leg, Bend bend)
        {
            var ankle = m_Joints[view][leg] + Turn(knee, bend.Upper);
            var angle = bend.Upper + bend.Lower;
            return Math.Max((ankle + Turn(heel, angle)).Y, (ankle + Turn(toe, angle)).Y);
        }
    }

    private static Vector2 Turn(Vector2 way, float degrees) =>
        Vector2.Transform(way, Matrix3x2.CreateRotation(float.DegreesToRadians(degrees)));
}
