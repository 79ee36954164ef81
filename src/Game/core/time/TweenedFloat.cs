using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Number that eases towards a target, which may change on the way.</summary>
public sealed class TweenedFloat(float initialValue)
{
    private Tween? m_Tween;
    private float m_StartValue = initialValue;
    private float m_TweenTime;
    private Ease m_Easing;

    public float Value { get; private set; } = initialValue;

    public float EndValue { get; private set; } = initialValue;

    /// <summary>Returns false for null.</summary>
    public static bool IsTweening(TweenedFloat? tweenedFloat) => tweenedFloat is not null && tweenedFloat.IsTweening();

    /// <summary>Creates the number if it is null, then starts the tween.</summary>
    public static void UpdateTween(
        ref TweenedFloat? tweenedValue,
        float initValue,
        float startValue,
        float targetValue,
        float tweenTime,
        Ease easing)
    {
        tweenedValue ??= new TweenedFloat(initValue);
        tweenedValue.Tween(startValue, targetValue, tweenTime, easing);
    }

    public bool IsTweening() => m_Tween is { IsPlaying: true };

    /// <summary>Repeated calls with the same values have no effect, so it may be called every frame.</summary>
    /// <param name="tweenTime">
    /// Duration in seconds of the whole way; a number already on it takes only the rest.
    /// </param>
    /// <param name="forceFullDuration">Use the whole duration wherever the number is.</param>
    public void Tween(float startValue, float endValue, float tweenTime, Ease easing, bool forceFullDuration = false)
    {
        if ((startValue, endValue, tweenTime, easing) == (m_StartValue, EndValue, m_TweenTime, m_Easing))
            return;
        KillTween();
        m_StartValue = startValue;
        EndValue = endValue;
        m_TweenTime = Math.Max(0, tweenTime);
        m_Easing = easing;
        if (Value == endValue)
            return;
        if (startValue == endValue || m_TweenTime == 0)
        {
            Value = endValue;
            return;
        }
        var covered = forceFullDuration ? 0 : Math.Clamp((Value - startValue) / (endValue - startValue), 0, 1);
        m_Tween = Engine.Tween
            .Value(() => Value, value => Value = value, endValue, m_TweenTime * (1 - covered))
            .WithEase(easing);
    }

    /// <summary>Stops at the current value.</summary>
    public void KillTween()
    {
        m_Tween?.Kill();
        m_Tween = null;
    }
}
