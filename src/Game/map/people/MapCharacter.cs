using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Character in town. With a spawn rule, it moves between spots (hardpoints) and plays their cutscenes; without one, a
/// cutscene controls it. Requires a <see cref="MapCutsceneController"/> on the same object.
/// </summary>
public partial class MapCharacter : Component
{
    /// <summary>Squared distance at which a destination counts as reached.</summary>
    private const float Near = 0.1f;

    private static readonly Vector3 s_OutOfSight = new(-9999, 0, 0);

    /// <summary>Tags evaluated by hardpoints. See <see cref="GetTagValue"/>.</summary>
    [Authored] internal string[] tags = [];

    /// <summary>Allows taps to interrupt the character while standing too.</summary>
    [Authored] internal bool canInterruptWhileNotPathing;

    /// <summary>Null to place the bubble above the character's own object.</summary>
    [Authored] internal SceneObject? speechBubbleRoot;

    /// <summary>Child that is raised to the character's elevation; only for flying characters.</summary>
    [Authored] internal SceneObject? elevationRoot;

    /// <summary>True while the character is a passenger and does nothing on its own.</summary>
    [NonSerialized]
    public bool isPathwaySeatControlled;

    /// <summary>True when a tap can interrupt the current cutscene.</summary>
    [NonSerialized]
    public bool cutsceneIsInterruptible;

    private MapCutsceneController m_CutsceneController = null!;
    private MapHardpoint? m_Hardpoint;
    private MapHardpoint? m_QueuedNextHardpoint;
    private bool m_QueuedWarpToHardpoint;
    private bool m_HiddenBecauseOfNoHardpoint = true;
    private bool m_IsPlayingTapReaction;

    /// <summary>Seconds until a character who is in view after a scene leaves its place.</summary>
    private float m_StayTime;

    private float m_TargetElevation;
    private float m_Elevation;

    /// <summary>Null while a cutscene controls the character.</summary>
    public SpawnRule? currentSpawnRule { get; private set; }

    public bool isQuestCutsceneControlled => currentSpawnRule is null;

    /// <summary>Current hardpoint, or the one the character is heading for.</summary>
    public MapHardpoint? Hardpoint => m_Hardpoint;

    /// <summary>See <see cref="StayAfterScene"/>.</summary>
    internal bool StaysInPlace => m_StayTime > 0;

    public bool UsesElevation => elevationRoot != null;

    /// <summary>True when the character can react to a tap.</summary>
    public bool IsInterruptible => !isQuestCutsceneControlled && !isPathwaySeatControlled
        && (m_CutsceneController.isActive ? cutsceneIsInterruptible : canInterruptWhileNotPathing || IsPathing);

    protected bool IsRisingOrSinking => Math.Abs(m_TargetElevation - m_Elevation) > float.Epsilon;

    /// <summary>Initializes a newly spawned character.</summary>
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

    /// <summary>True to face left.</summary>
    public virtual void SetFlipX(bool flipX) => SetFlipX(SceneObject, flipX);

    /// <summary>Plays an animation in place of walking and idling until it is cleared.</summary>
    /// <param name="dontMix">True to skip blending.</param>
    /// <returns>False when the character does not have the animation.</returns>
    public virtual bool PlayOverrideAnimation(
        string animName, float timeScale, bool loop, bool silentFail = false, bool dontMix = false) => false;

    public virtual bool HasOverrideAnimation() => false;

    public virtual bool IsOverrideAnimationDone() => true;

    public virtual bool WasOverrideAnimationError() => false;

    public virtual void ClearOverrideAnimation() { }

    public virtual bool HasAnimation(string animName) => false;

    /// <summary>Cancels all current activities.</summary>
    public virtual void Reset()
    {
        if (m_Hardpoint != null)
        {
            var manager = MapCharacterManager.Instance;
            if (m_Hardpoint.reparentToThis && !m_Hardpoint.reparentToThisIsPermanent && manager != null)
                SceneObject.SetParent(manager.SceneObject);
            MapHardpointManager.InstanceOrNull?.UnreserveHardpoint(m_Hardpoint);
        }
        (m_Hardpoint, m_IsPlayingTapReaction, m_StayTime) = (null, false, 0);
        (m_PathFollower, m_OnPathComplete) = (null, null);
        m_CutsceneController.Clear();
        ClearSpeechBubbles();
        (isPathwaySeatControlled, m_QueuedNextHardpoint, m_QueuedWarpToHardpoint) = (false, null, false);
        cutsceneIsInterruptible = false;
    }

    /// <summary>Updates the character. Called every frame while its object is active.</summary>
    public virtual void DoUpdate(float dt)
    {
        LowLevelUpdate(dt);
        ElevationUpdate(dt);
        UpdateOpacity(dt);
        UpdateSpeechBubbles();
        if (isQuestCutsceneControlled || isPathwaySeatControlled || m_IsPlayingTapReaction)
            return;
        // Whoever has just spoken sees what comes of it.
        if (StaysInPlace && m_QueuedNextHardpoint == null && MapSceneManager.InstanceOrNull?.IsCutsceneInProgress == true)
            return;
        var wasInScene = StaysInPlace;
        m_StayTime = m_QueuedNextHardpoint == null && IsSeen ? m_StayTime - dt : 0;
        if (!StaysInPlace)
            HighLevelIdleUpdate(warpToHardpoint: false, wasInScene);
    }

    /// <summary>
    /// Lets the character stand for a while after a scene, as long as the player sees it. If the cast left at once, they
    /// would walk through each other, and out of the picture.
    /// </summary>
    internal void StayAfterScene(float seconds)
    {
        var pathfinder = MapPathfinder.Instance;
        // Those who sit or fly have no ground there.
        if (pathingLayer != PathingChunk.LayerType.Walk || pathfinder == null || pathfinder.PathingGrid == null
            || pathfinder.PathingGrid.IsBlockedAt(Transform.Position.AsVector2(), pathingLayer))
            return;
        ClearOverrideAnimation();
        m_StayTime = seconds;
    }

    /// <summary>Sends the character to a hardpoint in one of the next frames, replacing the current activity.</summary>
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

    /// <summary>Hides the character until a hardpoint is free.</summary>
    public void HideBecauseOfNoHardpoint()
    {
        if (!m_HiddenBecauseOfNoHardpoint)
            LeaveImage();
        m_HiddenBecauseOfNoHardpoint = true;
        Transform.Position = s_OutOfSight;
    }

    public void BeginCutsceneHide()
    {
        ReleaseSpeechTicket();
        SceneObject.IsActive = false;
    }

    public void EndCutsceneHide()
    {
        m_IsLeaving = false;
        SceneObject.IsActive = true;
    }

    /// <returns>1 when the character has the tag, otherwise 0.</returns>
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

    /// <summary>Interrupts the character for a reaction, after which the previous activity continues.</summary>
    /// <param name="hitPt">World position of the tap.</param>
    public void StartTapReaction(MapCutsceneContainer cutscene, Vector2 hitPt)
    {
        var interrupted = m_Hardpoint;
        Reset();
        // Keep the hardpoint reserved during the reaction.
        if (interrupted != null)
            MapHardpointManager.Instance.ReserveHardpoint(interrupted);
        m_IsPlayingTapReaction = true;
        Take(cutscene, new RuntimeBinding("tapPosition", new BindingValue(hitPt.X, hitPt.Y)));
        m_CutsceneController.onComplete = result =>
        {
            Reset();
            if (interrupted == null)
                return;
            // If the reaction was cancelled, something else has taken control.
            if (result != SuccessFailCancel.UserCancel && IsNear(interrupted.Transform.Position.AsVector2()))
            {
                m_Hardpoint = interrupted;
                BeginHardpoint();
            }
            else
            {
                MapHardpointManager.InstanceOrNull?.UnreserveHardpoint(interrupted);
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

    /// <param name="wasInScene">Whether others from the same scene may stand in the way.</param>
    private void HighLevelIdleUpdate(bool warpToHardpoint, bool wasInScene = false)
    {
        // The hardpoint may have been taken in the meantime.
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
            GotoAndBeginHardpointImmediately(found, warpToHardpoint || wasInScene && !CanWalkPastOthers(found));
    }

    private bool CanWalkPastOthers(MapHardpoint goal) => CanWalkUp(
        goal.Transform.Position.AsVector2(), float.PositiveInfinity, MapCharacterManager.Instance!.GetCharacterPositions(this));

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
            if (IsNear(goal))
                WarpTo(goal);
            else
                Reappear(goal);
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

    /// <summary>Sets a cutscene on the character's own controller, with the character as a binding.</summary>
    private void Take(MapCutsceneContainer source, params ReadOnlySpan<RuntimeBinding> bindings) =>
        m_CutsceneController.cutscene = new MapCutsceneContainer
        {
            cutscene = source.cutscene,
            cutsceneBundleName = source.cutsceneBundleName,
            cutsceneAssetName = source.cutsceneAssetName,
            // Copied, because cutscenes write to their bindings.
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
