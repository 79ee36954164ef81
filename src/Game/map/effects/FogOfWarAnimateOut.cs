/*
 * Spreads sprites outwards from its own position for two seconds while they fade. Created records
 * the start, direction, colour and a random pace of each sprite in a Cloud, and Frame computes the
 * current state from these and the elapsed time, so rounding errors don't add up.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Moves the clouds below its object apart, fades them out and then removes itself.</summary>
public sealed class FogOfWarAnimateOut : Component
{
    /// <summary>World units.</summary>
    private const float cMoveDistance = 30;

    private const float cAnimationTime = 2;

    /// <summary>Vertical share of the movement, which keeps clouds drifting mostly sideways.</summary>
    private const float Steepness = 0.2f;

    private const float MinLength = 0.00001f;

    /// <summary>Called once, when all clouds are gone.</summary>
    public Action? onComplete;

    private Cloud[] m_Clouds = [];
    private float m_Lifetime;

    protected override void Created()
    {
        m_Clouds = [.. SceneObject.FindAllBelow<SpriteRenderer>().Select(MakeCloud)];
        AudioManager.Instance.PlaySound("event:/sfx/map/common_cutscene/fog_clear_sequence");
    }

    protected override void Frame()
    {
        m_Lifetime += Runtime.Clock.FrameTime;
        // Capped at 1, so a long last frame still ends exactly in the final state.
        var share = Math.Min(m_Lifetime / cAnimationTime, 1);
        foreach (var cloud in m_Clouds.Where(static cloud => cloud.Sprite != null))
            cloud.Show(share);
        if (m_Lifetime < cAnimationTime)
            return;
        IsEnabled = false;
        Destroy();
        var callback = onComplete;
        onComplete = null;
        InvokeUtils.ProtectedInvoke(callback);
    }

    private Cloud MakeCloud(SpriteRenderer sprite)
    {
        var animator = sprite.GetComponent<Animator>();
        // A running animator could overwrite the position or colour set by Show.
        if (animator != null)
            animator.IsEnabled = false;
        var place = sprite.Transform.Position;
        // A cloud 10 to the right and 10 above gives (10, 2), a path about 11 degrees steep.
        var way = (place - Transform.Position) * new Vector3(1, Steepness, 0);
        // Normalising a zero vector would give NaN; a cloud at the centre stays in place and only
        // fades.
        var direction = way.Length() <= MinLength ? Vector3.Zero : Vector3.Normalize(way);
        return new Cloud(sprite, place, direction, sprite.Colour, Runtime.Random.Range(0.6f, 1.4f));
    }

    /// <param name="TimeScale">Values above 1 delay the cloud.</param>
    private sealed record Cloud(SpriteRenderer Sprite, Vector3 Start, Vector3 Direction, Colour Own, float TimeScale)
    {
        public void Show(float share)
        {
            // Clouds differ along the way but all end at 1: at a share of 0.5, a TimeScale of 1.4
            // gives 0.38 and 0.6 gives 0.66.
            var own = MathF.Pow(share, TimeScale);
            Sprite.Transform.Position =
                Start + Direction * ValueTween.Get(own, ValueTween.Type.Cubic_EaseIn) * cMoveDistance;
            var fade = Math.Clamp(ValueTween.Get(own, ValueTween.Type.Hexic_EaseIn), 0, 1);
            Sprite.Colour = Own.WithAlpha(Own.A * (1 - fade));
        }
    }
}
