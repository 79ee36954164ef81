/*
 * Computes the offset of a camera for one shake and narrows the camera's view along with it.
 * UpdateShake reads the noise at the current place, lets Advance move the phase and the strength
 * on, and scales the noise by that strength. Each call uses up one frame time, so CameraShaker,
 * which calls it twice a frame, gets through the phases in about half the given seconds. The owner
 * stops calling once CurrentState is Inactive and then calls End.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Single camera shake with fade-in, hold and fade-out. Its values follow a path through a noise field.
/// </summary>
public sealed class CameraShakeInstance
{
    /// <summary>Maximum reduction of the visible height, in units.</summary>
    private const float Zoom = 0.2f;

    private const int FarthestStart = 100;

    private readonly float m_FadeInDuration;
    private readonly float m_SustainDuration;
    private readonly float m_FadeOutDuration;
    private readonly Camera? m_Camera;
    /// <summary>
    /// Taken at construction, so End also overwrites changes made to the half height between then
    /// and the start of the shake.
    /// </summary>
    private readonly float m_CameraSize;

    /// <summary>
    /// Strength of the shake, from 0 for none to 1 for full.
    /// </summary>
    private float m_Percentage;
    /// <summary>
    /// Elapsed share of the hold, which is over at 1.
    /// </summary>
    private float m_Progress;
    private float m_Tick = Runtime.Random.Range(-FarthestStart, FarthestStart);

    /// <summary>Creates a shake. All times are in seconds.</summary>
    /// <param name="roughness">Speed of the shaking.</param>
    /// <param name="cam">Camera, which also zooms in slightly.</param>
    public CameraShakeInstance(
        float magnitude, float roughness, float sustainTime, float fadeInTime, float fadeOutTime, Camera? cam)
    {
        (Magnitude, Roughness, m_Camera) = (magnitude, roughness, cam);
        (m_SustainDuration, m_FadeInDuration, m_FadeOutDuration) = (Math.Max(sustainTime, 0), fadeInTime, fadeOutTime);
        m_CameraSize = cam == null ? 0 : cam.HalfHeight;
        (CurrentState, m_Percentage) = fadeInTime > 0 ? (CameraShakeState.FadingIn, 0) : (CameraShakeState.Sustained, 1);
    }

    public float Magnitude { get; }

    public float Roughness { get; }

    /// <summary>
    /// Not applied in this class: CameraShaker multiplies it into the offset, and uses only X and Y
    /// of the product.
    /// </summary>
    public Vector3 PositionInfluence { get; set; } = Vector3.One;

    public Vector3 RotationInfluence { get; set; } = Vector3.One;

    public CameraShakeState CurrentState { get; private set; }

    /// <returns>Current offset from the resting position.</returns>
    public Vector3 UpdateShake()
    {
        var seconds = Runtime.Clock.FrameTime;
        // Each axis follows a different line through the noise field, so the axes don't move in
        // step.
        var noise = new Vector3(
            GradientNoise.At(m_Tick, 0), GradientNoise.At(0, m_Tick), GradientNoise.At(m_Tick, m_Tick));
        Advance(seconds);
        // The path slows down with the strength during the fade-out only; a fade-in runs at full
        // speed from the start.
        m_Tick += seconds * Roughness * (CurrentState == CameraShakeState.FadingOut ? m_Percentage : 1);
        if (m_Camera != null)
            m_Camera.HalfHeight = m_CameraSize - Zoom * m_Percentage;
        return (noise - new Vector3(0.5f)) * Magnitude * m_Percentage;
    }

    /// <summary>Restores the camera's zoom.</summary>
    internal void End()
    {
        if (m_Camera != null)
            m_Camera.HalfHeight = m_CameraSize;
    }

    /// <summary>
    /// Takes one step in the current phase. With a hold of 1 second, a fade-out of 0.5 and steps of
    /// 0.25, four steps hold, two bring the strength to 0.5 and 0, and the seventh sets Inactive. A
    /// hold of 0 still takes one step.
    /// </summary>
    private void Advance(float seconds)
    {
        if (CurrentState == CameraShakeState.FadingIn && m_Percentage < 1)
        {
            m_Percentage = Math.Min(m_Percentage + seconds / m_FadeInDuration, 1);
        }
        else if (m_Progress < 1)
        {
            CurrentState = CameraShakeState.Sustained;
            m_Progress += m_SustainDuration > 0 ? seconds / m_SustainDuration : 1;
        }
        else if (m_FadeOutDuration > 0 && m_Percentage > 0)
        {
            CurrentState = CameraShakeState.FadingOut;
            m_Percentage -= seconds / m_FadeOutDuration;
        }
        else
        {
            CurrentState = CameraShakeState.Inactive;
        }
    }
}
