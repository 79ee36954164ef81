using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A window swells up when it becomes active, and shrinks away when it is closed.</summary>
public sealed class WindowMotion : Component
{
    private const float HiddenScale = 0.8f;

    [Authored] internal CanvasTransform? m_Panel;

    /// <summary>The panel and the shade behind it.</summary>
    [Authored] internal CanvasGroup? m_All;

    /// <summary>
    /// Lies over everything and takes the fingers while the window moves: nobody answers what he has not seen.
    /// </summary>
    [Authored] internal SceneObject? m_Cover;

    private Tween? m_Motion;

    public bool IsClosing { get; private set; }

    public bool IsMoving => m_Cover != null && m_Cover.IsActiveInTree;

    /// <summary>
    /// One that is just going comes back; one that is open swells up again, for there is something new in it.
    /// </summary>
    public void Open()
    {
        if (SceneObject.IsActive)
            SwellUp();
        else
            SceneObject.IsActive = true;
    }

    /// <summary>The window is inactive afterwards.</summary>
    public void Close() => CloseThen(null);

    /// <param name="whenGone">Not called when somebody opens it again before.</param>
    public void CloseThen(Action? whenGone)
    {
        if (m_Panel == null || m_All == null || m_Cover == null || IsClosing)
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

    /// <summary>Closes the window and takes its scene from the stack.</summary>
    public void Leave(Action? whenGone = null) => CloseThen(() => LeaveScene(whenGone));

    /// <summary>Takes the scene of a closed window from the stack. If that is refused, the window comes back.</summary>
    public void LeaveScene(Action? whenGone = null)
    {
        // One that was opened alone has nothing to go back to.
        if (SceneManager.Instance.GetNumScenes() == 1)
            Open();
        else
            SceneManager.Instance.PopScene(SceneObject.Scene, false, _ => whenGone?.Invoke(), Open);
    }

    protected override void Enabled()
    {
        if (m_All != null)
            m_All.Alpha = 0;
        SwellUp();
    }

    private void SwellUp()
    {
        if (m_Panel == null || m_All == null || m_Cover == null)
            return;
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
