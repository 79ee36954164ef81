namespace Marrowick.Engine;

/// <summary>Easing curves. In: slow at the start. Out: slow at the end.</summary>
public enum Ease
{
    Linear,
    InSine,
    OutSine,
    InOutSine,
    InQuadratic,
    OutQuadratic,
    InOutQuadratic,
    InCubic,
    OutCubic,
    InOutCubic,
    InQuartic,
    OutQuartic,
    InOutQuartic,
    InQuintic,
    OutQuintic,
    InOutQuintic,
    InExponential,
    OutExponential,
    InOutExponential,
    InCircular,
    OutCircular,
    InOutCircular,

    /// <summary>Moves back a little before it starts.</summary>
    InBack,

    /// <summary>Overshoots the end and returns.</summary>
    OutBack,
    InOutBack,
    InElastic,
    OutElastic,
    InOutElastic,
    InBounce,
    OutBounce,
    InOutBounce,

    /// <summary>Identical to <see cref="OutQuadratic"/>.</summary>
    OutFlash,
}
