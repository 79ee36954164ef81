using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A sheet of one colour that comes and goes, and what flies before it.</summary>
public sealed class ParticleScreenWipe : Component
{
    private const float DistanceFromCamera = 200;
    private const int Order = 9999;

    private Image? image;
    private Label? text;
    private bool wipeOn;
    private float wipeTime;
    private Colour fadeColorSrc;
    private Colour fadeColorDst;
    private float fadeDelay;
    private float fadeLength;
    private SceneObject? onFx;
    private SceneObject? offFx;

    /// <summary>−1 once the text has come or gone.</summary>
    private float textDelay = -1;

    /// <summary>What loops does not end by itself, so nobody waits for it before it is stopped.</summary>
    public bool IsBusy =>
        wipeTime < textDelay
        || wipeTime < fadeDelay + fadeLength
        || EmittersOf(onFx).Any(emitter => emitter.IsRunning && (!wipeOn || !emitter.Loops))
        || EmittersOf(offFx).Any(static emitter => emitter.IsRunning && (!emitter.Loops || emitter.Count > 0));

    public void StartWipe(
        bool on, Colour colour, float delay, float length, SceneObject? fxPrefab, string caption, float captionDelay)
    {
        if (image == null || text == null)
            return;
        (wipeOn, wipeTime, fadeDelay, fadeLength, textDelay) = (on, 0, delay, length, captionDelay);
        (fadeColorSrc, fadeColorDst) = on ? (colour.WithAlpha(0), colour) : (colour, colour.WithAlpha(0));
        image.Colour = fadeColorSrc;
        if (on)
        {
            GameObjectUtils.SafeDestroy(onFx);
            onFx = MakeEffect(fxPrefab);
            text.Text = string.IsNullOrWhiteSpace(caption) ? "" : caption;
            return;
        }
        foreach (var emitter in EmittersOf(onFx))
            emitter.Stop(withBelow: false);
        GameObjectUtils.SafeDestroy(offFx);
        offFx = MakeEffect(fxPrefab);
        foreach (var emitter in EmittersOf(offFx).Where(static emitter => emitter.Loops))
        {
            DebugUtils.LogError("looping particle system found in the off wipe!", context: emitter);
            // It would keep the screen closed for good.
            emitter.Loops = false;
        }
    }

    protected override void Created()
    {
        HttpUtils.BeforeErrorDisplayed += SceneObject.Destroy;
        var canvas = FullScreenCanvas.PutBeforeMainCamera(this);
        (canvas.Distance, canvas.SortingOrder) = (DistanceFromCamera, Order);
        image = FullScreenCanvas.AddSheet(SceneObject, "solidColor");
        text = FullScreenCanvas.AddCaption(image.SceneObject);
        if (HttpUtils.IsErrorDisplayed)
            SceneObject.Destroy();
    }

    protected override void Destroyed() => HttpUtils.BeforeErrorDisplayed -= SceneObject.Destroy;

    protected override void Frame()
    {
        if (image == null || text == null)
            return;
        wipeTime += Runtime.Clock.FrameTime;
        var share = fadeLength > 0 ? Math.Clamp((wipeTime - fadeDelay) / fadeLength, 0, 1) : 1;
        image.Colour = wipeTime < fadeDelay + fadeLength ? Colour.Mix(fadeColorSrc, fadeColorDst, share) : fadeColorDst;
        if (textDelay >= 0 && wipeTime > textDelay)
        {
            text.SceneObject.IsActive = wipeOn;
            textDelay = -1;
        }
        if (!wipeOn && !IsBusy)
            SceneObject.Destroy();
    }

    private static List<ParticleEmitter> EmittersOf(SceneObject? effect) =>
        effect == null ? [] : effect.FindAllBelow<ParticleEmitter>();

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
