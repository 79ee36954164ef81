/*
 * Keeps the current state of an activity station and turns each change into visible effects.
 * SetState stores the state, then runs every StateEffect whose trigger matches it: guest state,
 * starter sprite, skeletons, particles and the heroine's animation. Components below the station
 * find it with GetActivityAnimatorInParent and fill in a missing figure or sprite renderer when
 * they start. A late renderer makes the current state run again, while a late figure is only used
 * from the next state on.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Animations and effects of an activity station, by activity state.</summary>
public sealed class ActivityStationAnimator
{
    private const float SecondsUntilIdle = 1.333f;

    /// <summary>Station whose upgrade level determines the initial sprite.</summary>
    public int m_StarterSpriteStationId;
    public SpriteRenderer? m_StarterSpriteRenderer;
    public StateEffect[] m_StateEffects = [];

    private ActivityState m_State;

    /// <summary>
    /// A missing animator reads as None, the same value as one that has not been given a state yet.
    /// </summary>
    public static ActivityState GetState(ActivityStationAnimator? animator) => animator?.m_State ?? ActivityState.None;

    /// <param name="wouldReenterState">True to restart the state if it is already active.</param>
    /// <param name="playerAnimationEntity">The heroine if she takes part, otherwise null.</param>
    public static void SetState(
        ActivityStationAnimator? animator, ActivityState nextState, GameEntity? customerEntity, bool wouldReenterState,
        GameEntity? playerAnimationEntity)
    {
        // The && binds first, so a missing animator ends the call even when re-entry is wanted,
        // and an unchanged state ends it only when it is not.
        if (animator is null || nextState == animator.m_State && !wouldReenterState)
            return;
        animator.m_State = nextState;
        // Several effects may share a trigger; they all run, in array order, so a later one
        // overrides the guest state or sprite set by an earlier one.
        foreach (var effect in animator.m_StateEffects)
        {
            if (effect.m_Trigger != nextState)
                continue;
            if (effect.m_CustomerState != CustomerState.None)
                customerEntity?.ReplaceCustomerState(effect.m_CustomerState);
            TrySetStarterSprite(animator, effect);
            foreach (var player in effect.m_SkeletonPlayers)
            {
                // A player without a figure is skipped until SetDefaultSkeletons has given it one.
                if (player.m_Skeleton != null)
                    SkeletonUtils.Play(player.m_Skeleton, player.m_AnimationName, null);
            }
            foreach (var particles in effect.m_ParticleSystems)
                particles.Play();
            if (effect.m_PlayerAnimationOverride != "")
            {
                playerAnimationEntity?.ReplacePlayerAnimationOverride(
                    effect.m_PlayerAnimationOverride, effect.m_PlayerAnimationFlipX, true, SecondsUntilIdle);
            }
        }
    }

    /// <summary>Repeats the current state, for parts that were loaded late.</summary>
    public static void ReenterAnActiveState(ActivityStationAnimator animator) => SetState(
        animator, animator.m_State == ActivityState.None ? ActivityState.Idle : animator.m_State, customerEntity: null,
        wouldReenterState: true, playerAnimationEntity: null);

    public static ActivityStationAnimator? GetActivityAnimatorInParent(SceneObject child)
    {
        var station = child.FindAbove<ActivityStationComponentView>();
        return station == null ? null : station.Component.activityAnimator;
    }

    /// <summary>Sets the figure for all animations that do not specify one.</summary>
    public static void SetDefaultSkeletons(ActivityStationAnimator? animator, SkeletonAnimation? skeleton)
    {
        if (animator is null || skeleton == null)
            return;
        // Only gaps are filled, so figures set explicitly keep their own animations.
        foreach (var player in animator.m_StateEffects.SelectMany(static effect => effect.m_SkeletonPlayers))
        {
            if (player.m_Skeleton == null)
                player.m_Skeleton = skeleton;
        }
    }

    public static void SetDefaultSpriteRenderer(ActivityStationAnimator? animator, SpriteRenderer? renderer)
    {
        // The first renderer wins; once one is set, later calls change nothing and do not replay
        // the state.
        if (animator is null || renderer == null || animator.m_StarterSpriteRenderer != null)
            return;
        animator.m_StarterSpriteRenderer = renderer;
        // Shows the sprite at once instead of at the next state change. Neither guest nor heroine
        // is passed on, so only sprites, skeletons and particles repeat. An animator still in None
        // moves to Idle here.
        ReenterAnActiveState(animator);
    }

    public static void TrySetStarterSprite(ActivityStationAnimator animator, StateEffect effect)
    {
        var sprite = TryGetStarterSprite(effect.m_StarterStationLevelSprites, animator.m_StarterSpriteStationId);
        // Without a matching sprite the renderer keeps the one it has.
        if (animator.m_StarterSpriteRenderer != null && sprite != null)
            animator.m_StarterSpriteRenderer.Sprite = sprite;
    }

    /// <summary>
    /// An effect without sprites does not query the player data at all. The level must match
    /// exactly: with entries for levels 1 and 3, a station at level 2 gives null.
    /// </summary>
    public static Sprite? TryGetStarterSprite(StationLevelSprite[] sprites, int stationId) =>
        sprites.Length > 0
        && PlayerDataController.Instance.GetCurrentStationLevelByStationId(stationId) is { level: var level }
            ? Array.Find(sprites, entry => entry.m_StationLevel == level)?.m_Sprite
            : null;

    public sealed class StateEffect
    {
        public ActivityState m_Trigger;

        /// <summary>State of the guests; none to leave it unchanged.</summary>
        public CustomerState m_CustomerState;
        public SkeletonPlayer[] m_SkeletonPlayers = [];
        public StationLevelSprite[] m_StarterStationLevelSprites = [];
        public ParticleEmitter[] m_ParticleSystems = [];

        /// <summary>Animation of the heroine, if she is there.</summary>
        public string m_PlayerAnimationOverride = "";
        public bool m_PlayerAnimationFlipX;
    }

    public sealed class SkeletonPlayer
    {
        public SkeletonAnimation? m_Skeleton;
        public string m_AnimationName = "";
    }

    public sealed class StationLevelSprite
    {
        public int m_StationLevel;
        public Sprite? m_Sprite;
    }
}
