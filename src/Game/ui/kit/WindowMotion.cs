using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Animates a window: it grows when activated and shrinks when closed.</summary>
public sealed class WindowMotion : Component
{
    private const float HiddenScale = 0.8f;

    [Authored] internal CanvasTransform m_Panel;

    /// <summary>Panel and the shade behind it.</summary>
    [Authored] internal CanvasGroup m_All;

    /// <summary>Blocks input during the animation, so that players cannot tap what they have not seen yet.</summary>
    [Authored] internal SceneObject m_Cover;

    private Tween? m_Motion;

    public bool IsClosing { get; private set; }

    public bool IsMoving => m_Cover.IsActiveInTree;

    /// <summary>Whether this blocks the input of a window that is opening.</summary>
    internal static bool IsOpeningCover(SceneObject target)
    {
        var window = target.FindAbove<WindowMotion>();
        return window != null && !window.IsClosing && window.m_Cover == target;
    }

    /// <summary>Reverses a closing animation, or replays the opening one to announce new content.</summary>
    public void Open()
    {
        if (SceneObject.IsActive)
            SwellUp();
        else
            SceneObject.IsActive = true;
    }

    /// <summary>The window is deactivated afterwards.</summary>
    public void Close() => CloseThen(null);

    /// <param name="whenGone">Not called when the window is opened again before it has closed.</param>
    public void CloseThen(Action? whenGone)
    {
        if (this == null || IsClosing)
            return;
        const float seconds = 0.14f;
        IsClosing = true;
        m_Cover.IsActive = true;
        Play(new Sequence()
            .Append(m_Panel.TweenScale(HiddenScale, seconds).WithEase(Ease.InQuadratic))
            .Join(m_All.TweenAlpha(0, seconds))
            .OnEnd(() =>
            {
                SceneObject.IsActive = false;
                whenGone?.Invoke();
            }));
    }

    /// <summary>Closes the window and pops its scene.</summary>
    public void Leave(Action? whenGone = null) => CloseThen(() => LeaveScene(whenGone));

    /// <summary>Pops the scene of a closed window. Shows the window again if that is refused.</summary>
    public void LeaveScene(Action? whenGone = null)
    {
        // A scene that was opened on its own has nothing to return to.
        if (SceneManager.Instance.GetNumScenes() == 1)
            Open();
        else
            SceneManager.Instance.PopScene(SceneObject.Scene, false, _ => whenGone?.Invoke(), Open);
    }

    protected override void Enabled()
    {
        m_All.Alpha = 0;
        SwellUp();
    }

    private void SwellUp()
    {
        IsClosing = false;
        m_Cover.IsActive = true;
        m_Panel.LocalScale = new(HiddenScale, HiddenScale, 1);
        Play(new Sequence()
            .Append(m_Panel.TweenScale(1.04f, 0.16f))
            .Join(m_All.TweenAlpha(1, 0.1f))
            .Append(m_Panel.TweenScale(1, 0.1f).WithEase(Ease.InOutSine))
            .OnEnd(() => m_Cover.IsActive = false));
    }

    private void Play(Tween motion)
    {
        m_Motion?.Kill();
        m_Motion = motion.InRealTime().BoundTo(this);
    }
}
