/*
 * Turns the key poses of one movement into a curve per number when it is constructed, and At then
 * reads all curves at a single moment. Time comes in as milliseconds, is brought into the
 * movement's range, and is converted to seconds for the curves.
 */
using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>Interpolates the body between the key poses of a movement.</summary>
internal sealed class MovingBody(Movement movement)
{
    private readonly Curve m_NearThigh = movement.Draw(pose => pose.NearLeg.Upper);
    private readonly Curve m_NearShin = movement.Draw(pose => pose.NearLeg.Lower);
    private readonly Curve m_FarThigh = movement.Draw(pose => pose.FarLeg.Upper);
    private readonly Curve m_FarShin = movement.Draw(pose => pose.FarLeg.Lower);
    private readonly Curve m_NearStep = movement.Draw(pose => pose.NearStep);
    private readonly Curve m_FarStep = movement.Draw(pose => pose.FarStep);
    private readonly Curve m_Lean = movement.Draw(pose => pose.Lean);
    private readonly Curve m_Head = movement.Draw(pose => pose.Head);
    private readonly Curve m_Lift = movement.Draw(pose => pose.Lift);

    /// <summary>Returns only the parts that others follow: legs, lean, head and lift.</summary>
    /// <param name="milliseconds">Wraps around in a loop.</param>
    public BodyPose At(float milliseconds)
    {
        // Floor also wraps negative times: with a loop of 1280, 1400 becomes 120 and -80 becomes
        // 1200. A movement that plays once holds its first or last pose outside its length.
        var time = movement.Loop > 0
            ? milliseconds - MathF.Floor(milliseconds / movement.Loop) * movement.Loop
            : Math.Clamp(milliseconds, 0, movement.Length);
        // Comes after the wrapping, because Loop and Length are milliseconds.
        time /= 1000;
        // Arms, Sway, Height and the face keep the defaults of BodyPose here, not the movement's
        // values.
        return new BodyPose
        {
            NearLeg = new Bend(m_NearThigh.At(time), m_NearShin.At(time)),
            FarLeg = new Bend(m_FarThigh.At(time), m_FarShin.At(time)),
            NearStep = m_NearStep.At(time),
            FarStep = m_FarStep.At(time),
            Lean = m_Lean.At(time),
            Head = m_Head.At(time),
            Lift = m_Lift.At(time),
        };
    }
}
