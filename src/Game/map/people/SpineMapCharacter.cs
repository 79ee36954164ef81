using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Character in town with a skeletal figure. It chooses walking, running and idle animations and faces its direction of
/// travel.
/// </summary>
public abstract partial class SpineMapCharacter : MapCharacter
{
    private const float cNewFacingTimeRequiredToTurn = 0.1f;
    private const float cNewAnimTimeRequiredToSwitch = 0.1f;

    /// <summary>
    /// Used for moving down the screen. The "Back" versions are for all other directions, and for standing afterwards.
    /// </summary>
    [Authored] internal string animWalk = "";

    [Authored] internal string animWalkBack = "";

    public string animIdle = "";

    [Authored] internal string animIdleBack = "";
    [Authored] internal string animRun = "";
    [Authored] internal string animRunBack = "";

    /// <summary>Parent of the figure; null for the character's own object.</summary>
    [Authored] internal SceneObject? spawnTransform;

    /// <summary>Additional figures, such as a reflection, that copy the animation.</summary>
    [Authored] internal SceneObject[] spineObjectClones = [];

    private float m_NewFacingDir;
    private float m_NewFacingTime;
    private string m_NewAnimName = "";
    private float m_NewAnimTime;

    /// <summary>Idle animation since the last override was cleared.</summary>
    public string previousState { get; set; } = "";

    private IEnumerable<SkeletonAnimation> Figures => spineObjectClones
        .Where(static clone => clone != null)
        .Select(static clone => clone.FindBelow<SkeletonAnimation>())
        .Prepend(m_SkeletonAnimation)
        .OfType<SkeletonAnimation>()
        .Where(static figure => figure.State is not null);

    public override void Init(SpawnRule? spawnRule)
    {
        if (spawnTransform == null)
            spawnTransform = SceneObject;
        ReloadSpineCharacter();
        base.Init(spawnRule);
    }

    public override void Reset()
    {
        var current = m_SkeletonAnimation == null ? null : m_SkeletonAnimation.AnimationName;
        if (string.IsNullOrEmpty(current))
            previousState = "";
        else
            previousState = current.EndsWith("Back", StringComparison.OrdinalIgnoreCase) && animIdleBack.Length > 0
                ? animIdleBack
                : animIdle;
        base.Reset();
    }

    public override void DoUpdate(float dt)
    {
        UpdateFresh(dt);
        var before = Transform.Position;
        base.DoUpdate(dt);
        if (HasOverrideAnimation())
            return;
        var way = (Transform.Position - before).AsVector2();
        Animate(ChooseAnimation(way), dt);
        Turn(way.X, dt);
    }

    public override void SetFlipX(bool flipX)
    {
        if (m_SpineObject == null)
        {
            m_PendingFlipX = flipX;
            return;
        }
        var isFlipped = m_SpineObject.Transform.LocalScale.X < 0;
        if (isFlipped == flipX)
            return;
        foreach (var figure in spineObjectClones.Where(static clone => clone != null).Prepend(m_SpineObject))
            figure.Transform.LocalScale *= new Vector3(-1, 1, 1);
    }

    private protected override void SetOpacity(float opacity)
    {
        foreach (var figure in Figures)
            figure.SetAlpha(opacity);
    }

    private protected override void MakeImage(float opacity)
    {
        if (m_SpinePrefab == null || m_SpineObject == null || spawnTransform == null
            || m_SkeletonAnimation == null || m_SkeletonAnimation.State?.GetCurrent(0) is not { } shown)
            return;
        var holder = SceneObject.Create($"Image of {SceneObject.Name}", SceneObject.Parent);
        holder.Transform.Position = Transform.Position;
        holder.AddComponent<SortingGroup>();
        var copy = m_SpinePrefab.CopyUnder(holder);
        copy.Transform.LocalScale = m_SpineObject.Transform.LocalScale * spawnTransform.Transform.LocalScale;
        var figure = copy.FindBelow<SkeletonAnimation>(withInactive: true)!;
        ChangeLook(figure);
        Play(figure, shown.Animation.Name, shown.Loop);
        if (figure.State?.GetCurrent(0) is { } entry)
            entry.TrackTime = shown.TrackTime;
        figure.SetAlpha(opacity);
        var image = holder.AddComponent<FadingImage>();
        (image.Figure, image.Opacity) = (figure, opacity);
    }

    public override string ToString() =>
        $"SpineMapCharacter(spinePrefab={m_SpinePrefab != null} spineObject={m_SpineObject != null} "
        + $"skeletonAnimation={m_SkeletonAnimation != null})";

    private string ChooseAnimation(Vector2 way)
    {
        if (previousState.Length == 0)
            previousState = animIdle;
        if (way.LengthSquared() <= 0)
            return previousState;
        var isGoingDown = way.Y < 0;
        if (isRunning && animRun.Length > 0 && animRunBack.Length > 0)
            return isGoingDown ? animRun : animRunBack;
        return isGoingDown ? animWalk : animWalkBack;
    }

    /// <summary>Changes the animation, but only after the wanted one has stayed the same for a moment.</summary>
    private void Animate(string wanted, float dt)
    {
        if (wanted != m_NewAnimName)
        {
            (m_NewAnimName, m_NewAnimTime) = (wanted, 0);
            return;
        }
        m_NewAnimTime += dt;
        if (m_NewAnimTime <= cNewAnimTimeRequiredToSwitch || wanted.Length == 0 || m_SkeletonAnimation == null
            || m_SkeletonAnimation.AnimationName == wanted)
            return;
        foreach (var figure in Figures)
        {
            Play(figure, wanted, isLooped: true);
            Randomize(figure);
            // Without a run of their own, people walk faster.
            if (isRunning && animRun.Length == 0 && figure.State?.GetCurrent(0) is { } entry)
                entry.TimeScale = runSpeed / walkSpeed;
        }
    }

    private void Turn(float way, float dt)
    {
        if (Math.Abs(way) <= float.Epsilon)
            return;
        if (way * m_NewFacingDir <= 0)
        {
            (m_NewFacingDir, m_NewFacingTime) = (way, 0);
            return;
        }
        m_NewFacingTime += dt;
        if (m_NewFacingTime > cNewFacingTimeRequiredToTurn)
            SetFlipX(way < 0);
    }

    /// <summary>Plays an animation with blending, restarting it if it is already playing.</summary>
    private static void Play(SkeletonAnimation figure, string animation, bool isLooped)
    {
        // The figure of a hidden character is not initialized yet, for instance after a change of outfit during a scene.
        figure.Initialise(overwrite: false);
        figure.loop = isLooped;
        if (animation == figure.AnimationName || animation == figure.m_AnimationName)
            figure.AnimationName = null;
        figure.AnimationName = animation;
    }

    /// <summary>Randomizes position and speed, so that identical characters do not move in sync.</summary>
    private static void Randomize(SkeletonAnimation figure)
    {
        if (figure.State?.GetCurrent(0) is not { } entry)
            return;
        entry.TrackTime = Runtime.Random.Range(entry.AnimationStart, entry.AnimationEnd);
        entry.TimeScale = Runtime.Random.Range(0.8f, 1.2f);
    }
}
