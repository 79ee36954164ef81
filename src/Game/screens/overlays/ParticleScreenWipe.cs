/*
 * Fades a full-screen image between transparent and a colour, with an optional caption and
 * particles, and removes itself once an opening fade is over. Created builds the canvas, image and
 * caption; StartWipe stores the timings and sets the clock back to zero; Frame advances that clock
 * and derives the colour and the caption's visibility from it. StartWipe has no effect until
 * Created has run. The closing effect is stopped but not destroyed when the opening starts, and
 * IsBusy waits for its emitters.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Full-screen fade with particles in front of it.</summary>
public sealed class ParticleScreenWipe : Component
{
    private const float DistanceFromCamera = 200;
    private const int Order = 9999;

    private Canvas? m_Canvas;
    private Image? m_Image;
    private Label? m_Text;
    private bool m_WipeOn;
    private float m_WipeTime;
    private Colour m_FadeColorSrc;
    private Colour m_FadeColorDst;
    private float m_FadeDelay;
    private float m_FadeLength;
    private SceneObject? m_OnFx;
    private SceneObject? m_OffFx;

    /// <summary>−1 when the text has appeared or disappeared.</summary>
    private float m_TextDelay = -1;

    /// <summary>Looping particles never end by themselves, so they count only after they have been stopped.</summary>
    public bool IsBusy =>
        m_WipeTime < m_TextDelay
        || m_WipeTime < m_FadeDelay + m_FadeLength
        || EmittersOf(m_OnFx).Any(emitter => emitter.IsRunning && (!m_WipeOn || !emitter.Loops))
        || EmittersOf(m_OffFx).Any(static emitter => emitter.IsRunning && (!emitter.Loops || emitter.Count > 0));

    /// <inheritdoc cref="ParticleScreenWipeController.IsDark"/>
    public bool IsDark => m_WipeOn && (m_Text == null || m_Text.Text.Length == 0);

    /// <inheritdoc cref="ParticleScreenWipeController.IsClosed"/>
    public bool IsClosed => IsDark && m_Canvas != null && m_Canvas.HidesRest;

    /// <summary>
    /// The delays count from this call and run side by side: with delay 1, length 2 and
    /// captionDelay 2, the colour changes from second 1 to second 3 and the caption switches just
    /// after second 2.
    /// </summary>
    public void StartWipe(
        bool on, Colour colour, float delay, float length, SceneObject? fxPrefab, string caption, float captionDelay)
    {
        if (m_Image == null || m_Text == null)
            return;
        (m_WipeOn, m_WipeTime, m_FadeDelay, m_FadeLength, m_TextDelay) = (on, 0, delay, length, captionDelay);
        (m_FadeColorSrc, m_FadeColorDst) = on ? (colour.WithAlpha(0), colour) : (colour, colour.WithAlpha(0));
        // Set at once, because the start colour has to show during the delay. An opening therefore
        // starts from the full colour, even if the closing fade was cut short.
        m_Image.Colour = m_FadeColorSrc;
        if (on)
        {
            GameObjectUtils.SafeDestroy(m_OnFx);
            m_OnFx = MakeEffect(fxPrefab);
            m_Text.Text = string.IsNullOrWhiteSpace(caption) ? "" : caption;
            return;
        }
        // The old caption stays until Frame hides it, as the new one is not used for an opening.
        foreach (var emitter in EmittersOf(m_OnFx))
            emitter.Stop(withBelow: false);
        GameObjectUtils.SafeDestroy(m_OffFx);
        m_OffFx = MakeEffect(fxPrefab);
        foreach (var emitter in EmittersOf(m_OffFx).Where(static emitter => emitter.Loops))
        {
            DebugUtils.LogError("looping particle system found in the off wipe!", context: emitter);
            // A looping emitter would keep the screen closed forever.
            emitter.Loops = false;
        }
    }

    protected override void Created()
    {
        HttpUtils.BeforeErrorDisplayed += SceneObject.Destroy;
        m_Canvas = FullScreenCanvas.PutBeforeMainCamera(this);
        (m_Canvas.Distance, m_Canvas.SortingOrder) = (DistanceFromCamera, Order);
        m_Image = FullScreenCanvas.AddSheet(SceneObject, "solidColor");
        m_Text = FullScreenCanvas.AddCaption(m_Image.SceneObject);
        // The error may have come up before the subscription above, which would then not be told
        // of it.
        if (HttpUtils.IsErrorDisplayed)
            SceneObject.Destroy();
    }

    /// <summary>
    /// Without this the event would keep a reference to the destroyed object and call it again.
    /// </summary>
    protected override void Destroyed() => HttpUtils.BeforeErrorDisplayed -= SceneObject.Destroy;

    protected override void Frame()
    {
        if (m_Canvas == null || m_Image == null || m_Text == null)
            return;
        m_WipeTime += Runtime.Clock.FrameTime;
        // With delay 1 and length 2, second 2 gives (2 - 1) / 2 = 0.5. A length of 0 must not
        // reach the division, so it counts as a finished fade.
        var share = m_FadeLength > 0 ? Math.Clamp((m_WipeTime - m_FadeDelay) / m_FadeLength, 0, 1) : 1;
        m_Image.Colour = m_WipeTime < m_FadeDelay + m_FadeLength ? Colour.Mix(m_FadeColorSrc, m_FadeColorDst, share) : m_FadeColorDst;
        // The town is often loaded meanwhile, and drawing it would delay that.
        m_Canvas.HidesRest = m_Image.Colour.A >= 1;
        // Runs once for each StartWipe, since −1 turns the condition off. A negative captionDelay
        // leaves the caption's visibility as it was.
        if (m_TextDelay >= 0 && m_WipeTime > m_TextDelay)
        {
            m_Text.SceneObject.IsActive = m_WipeOn;
            m_TextDelay = -1;
        }
        // A closed wipe stays until it is opened again. An opening one waits for its particles and
        // caption too.
        if (!m_WipeOn && !IsBusy)
            SceneObject.Destroy();
    }

    private static List<ParticleEmitter> EmittersOf(SceneObject? effect) =>
        effect == null ? [] : effect.FindAllBelow<ParticleEmitter>();

    /// <summary>
    /// A null template is allowed and gives a wipe without particles.
    /// </summary>
    private SceneObject? MakeEffect(SceneObject? template)
    {
        if (template == null)
            return null;
        var effect = template.CopyUnder(SceneObject);
        var group = effect.GetComponent<SortingGroup>();
        if (group == null)
            group = effect.AddComponent<SortingGroup>();
        group.SortingLayer = SortingLayer.Named("TopUI");
        return effect;
    }
}
