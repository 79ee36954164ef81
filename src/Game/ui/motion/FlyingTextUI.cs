using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Animates added time from where it was earned to the clock.</summary>
public sealed class FlyingTextUI : Component
{
    /// <summary>Minimum distance to the edges of the screen, in world units.</summary>
    private const float Margin = 0.2f;

    [Authored] internal Transform m_Target;

    /// <summary>Hidden template, which is copied for each flight.</summary>
    [Authored] internal Label m_Text = null!;

    /// <summary>Seconds.</summary>
    [Authored] internal float m_FlightDuration = 2;

    /// <summary>Share of the flight's duration in which the text rests where the time was earned, to be noticed.</summary>
    [Authored] internal float m_Rest = 0.35f;

    /// <summary>Null for the camera of its canvas. Not needed for an overlay.</summary>
    [Authored] internal Camera? m_Camera;

    /// <summary>Where the text begins, from whoever gives the time. In world units.</summary>
    [Authored] internal Vector3 m_Start;

    [Authored] internal Curve m_FlightCurve = Curve.EaseInOut;

    private Vector3 m_MinScreenBounds;
    private Vector3 m_MaxScreenBounds;

    public void StartEffect(GameEvent e)
    {
        var added = (AddingGameTime)e;
        var flying = m_Text.SceneObject.CopyUnder(SceneObject);
        flying.GetComponent<Label>()!.Text = $"{added.textToShow}\u00A0s";
        flying.Transform.Position = added.currentTransform.Position + m_Start;
        flying.IsActive = true;
        StartRoutine(FlyToTargetInSemicircle(flying, added.onComplete));
    }

    public IEnumerator<Wait> FlyToTargetInSemicircle(SceneObject flying, Action? onComplete)
    {
        var (start, hasArrived) = (flying.Transform.Position, false);
        for (var t = 0f; t < 1;)
        {
            t += m_FlightDuration > 0 ? Runtime.Clock.FrameTime / m_FlightDuration : 1;
            var share = Math.Clamp(m_FlightCurve.At(Math.Max(t - m_Rest, 0) / (1 - m_Rest)), 0, 1);
            var place = start + share * (m_Target.Position - start);
            flying.Transform.Position =
                Vector3.Min(Vector3.Max(place, m_MinScreenBounds), m_MaxScreenBounds) with { Z = place.Z };
            // The clock changes as soon as the text is there, which then rests.
            if (!hasArrived && share >= 1)
            {
                hasArrived = true;
                InvokeUtils.ProtectedInvoke(onComplete);
            }
            yield return Wait.NextFrame;
        }
        flying.Destroy();
        if (!hasArrived)
            InvokeUtils.ProtectedInvoke(onComplete);
    }

    protected override void Started()
    {
        if (m_Camera == null)
        {
            var canvas = SceneObject.FindAbove<Canvas>();
            m_Camera = canvas == null ? Runtime.Drawing.MainCamera : canvas.EventCamera;
        }
        FindBounds();
        GameEventManager.AddObserver<AddingGameTime>(StartEffect);
        m_Text.SceneObject.IsActive = false;
    }

    protected override void Destroyed() => GameEventManager.RemoveObserver<AddingGameTime>(StartEffect);

    private void FindBounds()
    {
        var (width, height) = Runtime.Display.Size;
        var (low, high) = (Vector3.Zero, new Vector3(width, height, 0));
        if (m_Camera != null)
        {
            var depth = m_Camera.WorldToScreen(Transform.Position).Z;
            (low, high) = (
                m_Camera.ScreenToWorld(low with { Z = depth }), m_Camera.ScreenToWorld(high with { Z = depth }));
        }
        var margin = new Vector3(Margin, Margin, 0);
        (m_MinScreenBounds, m_MaxScreenBounds) = (low + margin, high - margin);
    }
}
