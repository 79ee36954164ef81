using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Somebody who lives in town. While he has a spawn rule, he goes from one hardpoint to the next and does what is done
/// there; without one a scene moves him. Beside him stands a <see cref="MapCutsceneController"/>.
/// </summary>
public partial class MapCharacter : Component
{
    /// <summary>Square of the distance at which he is there.</summary>
    private const float Near = 0.1f;

    private static readonly Vector3 s_OutOfSight = new(-9999, 0, 0);

    /// <summary>Read by hardpoints: see <see cref="GetTagValue"/>.</summary>
    [Authored] internal string[] tags = [];

    /// <summary>Also while he stands somewhere, a tap may interrupt him.</summary>
    [Authored] internal bool canInterruptWhileNotPathing;

    /// <summary>None: above his own object.</summary>
    [Authored] internal SceneObject? speechBubbleRoot;

    /// <summary>Below him, for those who can fly: it is as high as they are.</summary>
    [Authored] internal SceneObject? elevationRoot;

    /// <summary>A seat carries him, and he does nothing by himself.</summary>
    [NonSerialized]
    public bool isPathwaySeatControlled;

    /// <summary>A tap may interrupt what he is doing.</summary>
    [NonSerialized]
    public bool cutsceneIsInterruptible;

    private MapCutsceneController m_CutsceneController = null!;
    private MapHardpoint? m_Hardpoint;
    private MapHardpoint? m_QueuedNextHardpoint;
    private bool m_QueuedWarpToHardpoint;
    private bool m_HiddenBecauseOfNoHardpoint = true;
    private bool m_IsPlayingTapReaction;
    private float m_TargetElevation;
    private float m_Elevation;

    /// <summary>None: a scene moves him.</summary>
    public SpawnRule? currentSpawnRule { get; private set; }

    public bool isQuestCutsceneControlled => currentSpawnRule is null;

    /// <summary>The one that he is at, or on his way to.</summary>
    public MapHardpoint? Hardpoint => m_Hardpoint;

    public bool UsesElevation => elevationRoot != null;

    /// <summary>A tap gets an answer.</summary>
    public bool IsInterruptible => !isQuestCutsceneControlled && !isPathwaySeatControlled
        && (m_CutsceneController.isActive ? cutsceneIsInterruptible : canInterruptWhileNotPathing || IsPathing);

    protected bool IsRisingOrSinking => Math.Abs(m_TargetElevation - m_Elevation) > float.Epsilon;

    /// <summary>He has just come.</summary>
    public virtual void Init(SpawnRule? spawnRule)
    {
        SetSpawnRule(spawnRule);
        if (isQuestCutsceneControlled)
            return;
        HighLevelIdleUpdate(warpToHardpoint: true);
        if (m_Hardpoint == null)
            HideBecauseOfNoHardpoint();
    }

    public void SetSpawnRule(SpawnRule? spawnRule)
    {
        if (IsSpawnRule(spawnRule))
            return;
        currentSpawnRule = spawnRule;
        Reset();
    }

    public bool IsSpawnRule(SpawnRule? spawnRule) => ReferenceEquals(currentSpawnRule, spawnRule);

    /// <summary>True: he looks to the left.</summary>
    public virtual void SetFlipX(bool flipX) => SetFlipX(SceneObject, flipX);

    /// <summary>Plays something in place of walking and standing, until it is cleared.</summary>
    /// <param name="dontMix">It takes over at once.</param>
    /// <returns>False when he has no such animation.</returns>
    public virtual bool PlayOverrideAnimation(
        string animName, float timeScale, bool loop, bool silentFail = false, bool dontMix = false) => false;

    public virtual bool HasOverrideAnimation() => false;

    public virtual bool IsOverrideAnimationDone() => true;

    public virtual bool WasOverrideAnimationError() => false;

    public virtual void ClearOverrideAnimation() { }

    public virtual bool HasAnimation(string animName) => false;

    /// <summary>Lets go of whatever he has been doing.</summary>
    public virtual void Reset()
    {
        if (m_Hardpoint != null)
        {
            var manager = MapCharacterManager.Instance;
            if (m_Hardpoint.reparentToThis && !m_Hardpoint.reparentToThisIsPermanent && manager != null)
                SceneObject.SetParent(manager.SceneObject);
            MapHardpointManager.Instance.UnreserveHardpoint(m_Hardpoint);
        }
        (m_Hardpoint, m_IsPlayingTapReaction) = (null, false);
        (m_PathFollower, m_OnPathComplete) = (null, null);
        m_CutsceneController.Clear();
        ClearSpeechBubbles();
        (isPathwaySeatControlled, m_QueuedNextHardpoint, m_QueuedWarpToHardpoint) = (false, null, false);
        cutsceneIsInterruptible = false;
    }

    /// <summary>Each frame while his object is active.</summary>
    public virtual void DoUpdate(float dt)
    {
        LowLevelUpdate(dt);
        ElevationUpdate(dt);
        UpdateSpeechBubbles();
        if (!isQuestCutsceneControlled && !isPathwaySeatControlled && !m_IsPlayingTapReaction)
            HighLevelIdleUpdate(warpToHardpoint: false);
    }

    /// <summary>Soon, in place of what he does now.</summary>
    public void GotoAndBeginHardpoint(MapHardpoint nextHardpoint, bool warpToHardpoint) =>
        (m_QueuedNextHardpoint, m_QueuedWarpToHardpoint) = (nextHardpoint, warpToHardpoint);

    public void SetTargetElevation(float elevation, bool warpToIt)
    {
        if (!UsesElevation)
            return;
        m_TargetElevation = elevation;
        if (warpToIt)
            m_Elevation = elevation;
    }

    public void SetCutsceneInterruptible(bool isInterruptible) => cutsceneIsInterruptible = isInterruptible;

    /// <summary>Until one is free.</summary>
    public void HideBecauseOfNoHardpoint()
    {
        m_HiddenBecauseOfNoHardpoint = true;
        Transform.Position = s_OutOfSight;
    }

    public void BeginCutsceneHide()
    {
        ReleaseSpeechTicket();
        SceneObject.IsActive = false;
    }

    public void EndCutsceneHide() => SceneObject.IsActive = true;

    /// <returns>1 when the tag holds for him, else 0.</returns>
    public float GetTagValue(string tagName)
    {
        const string hasAnimation = "HasAnim:";
        const string questStarted = "QuestStarted:";
        const string questComplete = "QuestComplete:";
        bool holds;
        if (tagName.StartsWith(hasAnimation, StringComparison.Ordinal))
            holds = HasAnimation(tagName[hasAnimation.Length..]);
        else if (tagName.StartsWith(questStarted, StringComparison.Ordinal))
            holds = StateOf(tagName[questStarted.Length..]) != MapQuestState.Default;
        else if (tagName.StartsWith(questComplete, StringComparison.Ordinal))
            holds = StateOf(tagName[questComplete.Length..]) == MapQuestState.Complete;
        else
            holds = Array.IndexOf(tags, tagName) >= 0;
        return holds ? 1 : 0;

        static MapQuestState StateOf(string questLookup) => MapQuestStateManager.Instance.GetMapQuestState(questLookup);
    }

    /// <summary>He stops for a moment, and then goes on.</summary>
    /// <param name="hitPt">Of the tap, in the world.</param>
    public void StartTapReaction(MapCutsceneContainer cutscene, Vector2 hitPt)
    {
        var interrupted = m_Hardpoint;
        Reset();
        // Nobody else is to take it meanwhile.
        if (interrupted != null)
            MapHardpointManager.Instance.ReserveHardpoint(interrupted);
        m_IsPlayingTapReaction = true;
        Take(cutscene, new RuntimeBinding("tapPosition", new BindingValue(hitPt.X, hitPt.Y)));
        m_CutsceneController.onComplete = result =>
        {
            Reset();
            if (interrupted == null)
                return;
            // Whoever has broken it off has other plans for him.
            if (result != SuccessFailCancel.UserCancel && IsNear(interrupted.Transform.Position.AsVector2()))
            {
                m_Hardpoint = interrupted;
                BeginHardpoint();
            }
            else
            {
                MapHardpointManager.Instance.UnreserveHardpoint(interrupted);
            }
        };
        m_CutsceneController.Play();
    }

    protected static void SetFlipX(SceneObject thing, bool flipX)
    {
        var size = thing.Transform.LocalScale;
        if (size.X < 0 != flipX)
            thing.Transform.LocalScale = size with { X = -size.X };
    }

    protected override void Created()
    {
        m_CutsceneController = GetComponent<MapCutsceneController>()!;
        (m_CutsceneController.autoPlay, m_CutsceneController.loop) = (false, false);
        m_CutsceneController.deleteWhenFinished = false;
    }

    protected override void Destroyed()
    {
        ReleaseSpeechTicket();
        if (m_Hardpoint != null)
            MapHardpointManager.InstanceOrNull?.UnreserveHardpoint(m_Hardpoint);
    }

    private void HighLevelIdleUpdate(bool warpToHardpoint)
    {
        // Somebody else may have taken it since.
        if (m_QueuedNextHardpoint != null && MapHardpointManager.Instance.IsReserved(m_QueuedNextHardpoint))
            m_QueuedNextHardpoint = null;
        if (m_QueuedNextHardpoint != null)
        {
            var (next, warps) = (m_QueuedNextHardpoint, m_QueuedWarpToHardpoint);
            Reset();
            GotoAndBeginHardpointImmediately(next, warps);
            return;
        }
        if (m_Hardpoint == null || !m_Hardpoint.SceneObject.IsActiveInTree)
            Reset();
        if (m_Hardpoint != null)
            return;
        var rule = currentSpawnRule!;
        var found = rule.SpawnRegionExistsInWorld
            ? MapHardpointManager.Instance.GetRandomHardpoint(GetTagValue, rule.SpawnRegion)
            : null;
        if (found == null)
            HideBecauseOfNoHardpoint();
        else
            GotoAndBeginHardpointImmediately(found, warpToHardpoint);
    }

    private void GotoAndBeginHardpointImmediately(MapHardpoint nextHardpoint, bool warpToHardpoint)
    {
        m_Hardpoint = nextHardpoint;
        MapHardpointManager.Instance.ReserveHardpoint(nextHardpoint);
        var goal = nextHardpoint.Transform.Position.AsVector2();
        var warps = warpToHardpoint || m_HiddenBecauseOfNoHardpoint
            || (!MapCameraUtils.IsOnCamera(goal, 1)
                && !MapCameraUtils.IsOnCamera(Transform.Position.AsVector2(), 1));
        m_HiddenBecauseOfNoHardpoint = false;
        ClearOverrideAnimation();
        if (warps || IsNear(goal))
        {
            SetTargetElevation(nextHardpoint.elevation, warpToIt: true);
            WarpTo(goal);
            BeginHardpoint();
        }
        else
        {
            SetTargetElevation(nextHardpoint.elevation, warpToIt: false);
            PathTo(goal, fastForwardIfOffscreen: false, BeginHardpoint);
        }
    }

    private void BeginHardpoint()
    {
        if (m_Hardpoint == null)
            return;
        if (m_Hardpoint.reparentToThis)
            SceneObject.SetParent(m_Hardpoint.SceneObject);
        Take(m_Hardpoint.cutscene);
        var crossing = m_Hardpoint.GetComponent<RegionSwitch>();
        if (crossing != null && crossing.from != currentSpawnRule?.spawnRegionName)
            crossing = null;
        if (crossing != null)
        {
            m_CutsceneController.cutscene.cutscene = crossing.cutscene;
            crossing.SetOccupied(true);
        }
        m_CutsceneController.onComplete = result =>
        {
            if (crossing != null)
            {
                if (result == SuccessFailCancel.Success && currentSpawnRule is { } rule)
                    rule.spawnRegionName = crossing.to;
                crossing.SetOccupied(false);
            }
            Reset();
        };
        if (m_Hardpoint.speedOverride > 0)
            walkSpeed = m_Hardpoint.speedOverride;
        m_CutsceneController.Play();
    }

    /// <summary>Puts a scene into his own controller, with him in it.</summary>
    private void Take(MapCutsceneContainer source, params ReadOnlySpan<RuntimeBinding> bindings) =>
        m_CutsceneController.cutscene = new MapCutsceneContainer
        {
            cutscene = source.cutscene,
            cutsceneBundleName = source.cutsceneBundleName,
            cutsceneAssetName = source.cutsceneAssetName,
            // Scenes write into what they are given.
            runtimeBindings =
            [
                new RuntimeBinding("character", new BindingValue(SceneObject)), .. bindings,
                .. source.runtimeBindings.Select(static binding => new RuntimeBinding(binding.name, binding.value)),
            ],
        };

    private void ElevationUpdate(float dt)
    {
        if (elevationRoot == null)
            return;
        if (IsRisingOrSinking)
        {
            var way = m_TargetElevation - m_Elevation;
            m_Elevation += MathF.CopySign(Math.Min(Math.Abs(way), walkSpeed * dt), way);
        }
        var place = elevationRoot.Transform;
        place.LocalPosition = place.LocalPosition with { Y = m_Elevation };
    }
}
