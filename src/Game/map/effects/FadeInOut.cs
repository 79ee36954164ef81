/*
 * Drives the opacity of a cached list of renderers from one progress value. Play starts a tween
 * that writes this value, and Frame copies it to the renderers while m_Playing is set; at the end,
 * OnFinish shows the last value, stops and calls onComplete. The list has to be filled by
 * FindComponents first, which Init and InstantChage do themselves but Play does not.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Fades the renderers of an object and its descendants.</summary>
public sealed class FadeInOut : Component
{
    /// <summary>Opacity at half transparency.</summary>
    private const float HalfTransparent = 0.25f;

    /// <summary>The fade aims this far beyond its end, so it arrives slightly early and stays there.</summary>
    private const float Overshoot = 0.15f;

    [Authored] internal bool includeChildren;

    /// <summary>Seconds.</summary>
    [Authored] internal float time = 1.5f;

    [Authored] internal float delay;
    [Authored] internal Ease easeType = Ease.Linear;

    /// <summary>Repeats back and forth.</summary>
    [Authored] internal bool pingPong;

    [Authored] internal bool fadeIn;
    [Authored] internal float valueFrom;
    [Authored] internal float valueTo = 1;

    public Action? onComplete;

    private readonly List<Renderer> m_Faded = [];
    private float m_Progress;
    private bool m_Playing;

    /// <param name="halfTransparent">Stops at half transparency.</param>
    public void Init(
        bool fadeIn, float time, bool includeChildren, Action? onComplete = null, bool halfTransparent = false)
    {
        (this.fadeIn, this.time, this.includeChildren, this.onComplete) = (fadeIn, time, includeChildren, onComplete);
        (valueFrom, valueTo) = (fadeIn, halfTransparent) switch
        {
            (true, _) => (halfTransparent ? HalfTransparent : 0, 1 + Overshoot),
            (false, true) => (1, HalfTransparent),
            _ => (1, -Overshoot),
        };
        FindComponents();
        Play();
    }

    /// <summary>
    /// Applies the end value without a tween: 1 for fading in, 0.25 or 0 for fading out. It calls
    /// the callback passed here, not the onComplete field.
    /// </summary>
    public void InstantChage(
        bool fadeIn, bool includeChildren, Action? onComplete = null, bool halfTransparent = false)
    {
        this.includeChildren = includeChildren;
        FindComponents();
        m_Progress = fadeIn ? 1 : halfTransparent ? HalfTransparent : 0;
        Show();
        InvokeUtils.ProtectedInvoke(onComplete);
    }

    public void FindComponents() => m_Faded.AddRange(
        (includeChildren ? SceneObject.FindAllBelow<Renderer>(withInactive: true) : SceneObject.GetComponents<Renderer>())
        .Where(static renderer => renderer.HasColour()));

    public void Play()
    {
        // An earlier tween would go on writing m_Progress alongside the new one.
        Runtime.Tweens.Kill(this);
        m_Progress = valueFrom;
        var tween = Tween.Value(() => m_Progress, value => m_Progress = value, valueTo, time)
            .WithDelay(delay).WithEase(easeType).Named(this).BoundTo(this);
        // OnFinish is attached only to a single fade, so a ping-pong fade doesn't call onComplete.
        if (pingPong)
            tween.RepeatForever(goesBack: true);
        else
            tween.OnEnd(OnFinish);
        m_Playing = true;
        Show();
    }

    public void DestroySelf()
    {
        m_Playing = false;
        Runtime.Tweens.Kill(this);
        Destroy();
    }

    protected override void Frame()
    {
        if (m_Playing)
            Show();
    }

    private void OnFinish()
    {
        if (m_Playing)
            Show();
        m_Playing = false;
        InvokeUtils.ProtectedInvoke(onComplete);
    }

    private void Show()
    {
        // Progress may run past the valid range because of Overshoot. A linear fade from 1 to
        // -0.15 in 1.5 seconds reaches 0 after 1 / 1.15 of the time, about 1.3 seconds, and is
        // held there by the clamp.
        foreach (var renderer in m_Faded.Where(static renderer => renderer != null))
            renderer.SetAlpha(Math.Clamp(m_Progress, 0, 1));
    }
}
