/*
 * Computes motion that follows from a movement's key poses instead of being written in them. Learn
 * calls Follow for each movement, and then Carry if there is a load. Follow samples the body about
 * every 30 milliseconds and writes tracks for hips, shoulders, hair and chest, while HeightOn
 * finds how high the hips must be for the lower foot to touch the floor.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>Secondary motion that a figure adds to every movement.</summary>
internal sealed partial class Figure
{
    /// <summary>Milliseconds by which the arms and carried things lag behind the body.</summary>
    private const float CarryLag = 60;

    private const float HairLag = 80;

    /// <summary>Milliseconds between the computed key poses.</summary>
    private const float Step = 30;

    /// <summary>
    /// Places the hips above the feet, lets shoulders and hair lag behind the hips, and makes the chest breathe.
    /// </summary>
    private void Follow(SkeletonClipDraft clip, Movement movement)
    {
        var body = new MovingBody(movement);
        var sway = movement.Draw(pose => pose.Sway);
        // The curve of the sway takes seconds, but the body takes milliseconds. If standing height
        // is 200 and bent knees leave 190, the hips move 10 down, so the feet stay on the floor.
        Sample("hips", time => new Vector2(sway.At(time / 1000), m_Standing - HeightAt(time)));
        foreach (var side in s_Sides)
        {
            var joint = m_Joints[movement.View][$"{side}-shoulder"] - m_Joints[View.Front][$"{side}-shoulder"];
            Sample($"{side}-shoulder", time => joint + new Vector2(0, 0.5f * RiseSince(time, CarryLag)));
        }
        Sample("hair", time => new Vector2(0, 0.25f * RiseSince(time, HairLag)));
        // Turn negates clockwise angles, so these positive values swing the hair against the body:
        // 10 degrees within the lag give 3.
        var turns = Times()
            .Select(time => new Pose<float>(time, 0.3f * (TurnAt(time) - TurnAt(time - HairLag)))).ToArray();
        if (turns.Any(turn => Math.Abs(turn.Value) > 0.3f))
            clip.Turn("hair", turns);
        // Only loops of whole breaths qualify, or the chest would jump at the restart: 3600 fits,
        // 2700 does not.
        if (movement.Loop > 0 && movement.Loop % BreathTime == 0)
            clip.Squash("torso", [.. Breaths()]);

        float HeightAt(float time) => movement.IsSitting
            ? SeatHeight + body.At(time).Lift
            : HeightOn(body.At(time), movement.View) + body.At(time).Lift;

        float RiseSince(float time, float lag) => HeightAt(time) - HeightAt(time - lag);

        float TurnAt(float time) => body.At(time).Lean + body.At(time).Head;

        IEnumerable<float> Times()
        {
            // Rounding up keeps steps at 30 or less: a length of 100 gives 0, 25, 50 and 75. Only
            // one-time movements also get the end, which in a loop is the start again.
            var count = (int)MathF.Ceiling(movement.Length / Step);
            return Enumerable.Range(0, movement.Loop > 0 ? count : count + 1).Select(i => i * movement.Length / count);
        }

        void Sample(string bone, Func<float, Vector2> way)
        {
            // Nearly constant tracks shrink to one key, and those near rest are left out.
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
        var chest = new Vector2(2, 6);
        clip.Show("load", (0, "load"));
        if (movement.Drop is not { } drop)
        {
            clip.Move("load", (0, ToWorld(chest)));
            return;
        }
        var floor = new Vector2(10, m_Standing);
        var bounce = floor - new Vector2(0, 10);
        // The load falls for 260 milliseconds, bounces 10 pixels and lies still after 440.
        clip.Move("load", (drop, ToWorld(chest)), (drop + 260, ToWorld(floor), Ease.InQuadratic),
                (drop + 350, ToWorld(bounce), Ease.OutQuadratic), (drop + 440, ToWorld(floor), Ease.InQuadratic))
            .Squash("load",
                (drop + 250, Vector2.One), (drop + 290, new Vector2(1.12f, 0.84f)), (drop + 370, Vector2.One))
            .Turn("load", (drop, 0), (drop + 260, -9), (drop + 440, -5));
    }

    /// <summary>
    /// Distance from the lower sole to the hips. Pulled-up legs are further back in the picture, not higher.
    /// </summary>
    private float HeightOn(BodyPose pose, View view)
    {
        // Y points down, so the larger value belongs to the foot that carries the body.
        return Math.Max(Reach("near-leg", pose.NearLeg), Reach("far-leg", pose.FarLeg));

        float Reach(string leg, Bend bend)
        {
            var ankle = m_Joints[view][leg] + Turn(m_Knee, bend.Upper);
            var angle = bend.Upper + bend.Lower;
            return Math.Max((ankle + Turn(m_Heel, angle)).Y, (ankle + Turn(m_Toe, angle)).Y);
        }
    }

    /// <summary>
    /// Clockwise, because y points down: (0, 100) turned by 90 degrees becomes (-100, 0).
    /// </summary>
    private static Vector2 Turn(Vector2 way, float degrees) =>
        Vector2.Transform(way, Matrix3x2.CreateRotation(float.DegreesToRadians(degrees)));
}
