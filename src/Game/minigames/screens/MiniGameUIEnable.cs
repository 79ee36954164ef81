/*
 * Makes a canvas group invisible at the start, waits, and then adds the frame time to its alpha
 * each frame, so the pace doesn't depend on the frame rate.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Fades in an object shortly after the list has been opened.</summary>
public sealed class MiniGameUIEnable : Component
{
    private const float SecondsBefore = 2;

    [Authored] internal CanvasGroup m_CanvasGroup;

    protected override void Started() => StartRoutine(Appear(m_CanvasGroup));

    private static IEnumerator<Wait> Appear(CanvasGroup group)
    {
        group.Alpha = 0;
        yield return Wait.Seconds(SecondsBefore);
        while (group.Alpha < 1)
        {
            // Caps the last step at 1, which ends the loop.
            group.Alpha = Math.Min(group.Alpha + Runtime.Clock.FrameTime, 1);
            yield return Wait.NextFrame;
        }
    }
}
