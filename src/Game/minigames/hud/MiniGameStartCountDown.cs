/*
 * Shows falling numbers, each shrinking to nothing, then calls the completion callback and
 * deactivates its own object. StartCountDown handles one number and is called again by the end of
 * that number's tween, with m_TotalNumber one lower. Frame holds or resumes the current tween to
 * match the state of the game.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Countdown to the start of a play, which a click skips. Paused with the game and during the loading screen.</summary>
public sealed class MiniGameStartCountDown : Component
{
    private const float LargestScale = 5;
    private const float SecondsPerNumber = 0.6f;

    [Authored] internal Label m_CountDownText = null!;

    /// <summary>First number.</summary>
    [Authored] internal int m_TotalNumber = 4;

    private Tween? m_Tween;
    private Action? m_OnComplete;

    private static bool IsPaused =>
        MiniGameplayManager.GameState == MiniGameState.Paused || SceneManager.Instance.IsTransitioning;

    public void Skip()
    {
        if (m_TotalNumber < 1 || IsPaused)
            return;
        // The running tween must go first, or its end could run the completion a second time.
        m_Tween?.Kill();
        // Zero sends StartCountDown straight to its completion branch, and makes further calls of
        // Skip return early.
        m_TotalNumber = 0;
        StartCountDown(m_OnComplete);
    }

    public void StartCountDown(Action? onComplete)
    {
        m_OnComplete = onComplete;
        // Ends the chain: a total of 4 shows 4, 3, 2 and 1 for 0.6 seconds each, and completes
        // after 2.4 seconds.
        if (m_TotalNumber < 1)
        {
            InvokeUtils.ProtectedInvoke(onComplete);
            SceneObject.IsActive = false;
            return;
        }
        m_CountDownText.Text = StringUtils.FormatNumber(m_TotalNumber);
        var place = m_CountDownText.Transform;
        place.LocalScale = new Vector3(LargestScale, LargestScale, 0);
        m_Tween = Tween
            .Value(() => place.LocalScale.X, scale => place.LocalScale = new Vector3(scale, scale, 0), 0f, SecondsPerNumber)
            .WithEase(Ease.InSine)
            .BoundTo(this)
            .OnEnd(() =>
            {
                m_TotalNumber--;
                StartCountDown(onComplete);
            });
    }

    protected override void Frame()
    {
        if (IsPaused)
            m_Tween?.Pause();
        else
            m_Tween?.Resume();
    }
}
