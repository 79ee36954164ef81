/*
 * Keeps a table's skeletons and animator in step with the guests who occupy it. A separate
 * listener entity reports location changes; OnLocationEntity then starts or stops following the
 * party's state, and each reported state goes to Play. Play translates the state into a skeleton
 * animation through the map, and uses the state's own name for the animator.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Plays an animation at a table for each state of its guests.</summary>
public sealed class CustomerStationAnimationTrigger : Component, ILocationEntityListener, ICustomerStateListener
{
    [Authored] internal CustomerStateMap m_StateMap = null!;
    [Authored] internal SkeletonAnimation[] m_Skeletons = [];

    /// <summary>Its states have the same names as the guests' states.</summary>
    [Authored] internal Animator? m_Animator;

    /// <summary>Used for guest states without an animator state.</summary>
    [Authored] internal string m_AnimatorDefaultState = "";

    private bool m_HasStarted;
    /// <summary>
    /// Created and destroyed by this component, and exists only to carry the location listener.
    /// </summary>
    private GameEntity? m_ListenerEntity;
    private GameContext? m_Context;

    public static void PlayAnimation(Animator animator, string state, string defaultState) =>
        animator.Play(animator.Has(state, layer: 0) ? state : defaultState);

    /// <summary>Follows a party from its arrival at the table until it moves elsewhere.</summary>
    public void OnLocationEntity(GameEntity occupantEntity, int locationEntityId)
    {
        // Compares whether the party is followed with whether it is here, so that repeated reports
        // of the same place neither add the listener twice nor restart the animation.
        var isFollowed = occupantEntity.hasCustomerStateListener
            && occupantEntity.customerStateListener.value.Contains(this);
        var isHere = IsOccupyingThisCustomerStation(occupantEntity, locationEntityId);
        if (isHere == isFollowed)
            return;
        if (!isHere)
        {
            occupantEntity.RemoveCustomerStateListener(this);
            return;
        }
        // Shows the state that the party already has on arrival. Reading it is valid because the
        // check for being here requires a customer state.
        Play(occupantEntity.customerState.state);
        occupantEntity.AddCustomerStateListener(this);
    }

    public void OnCustomerState(GameEntity customerEntity, CustomerState newState) => Play(newState);

    public void Play(CustomerState state)
    {
        Play(m_StateMap.GetAlias(state));
        if (m_Animator != null)
            PlayAnimation(m_Animator, state.ToString(), m_AnimatorDefaultState);
    }

    /// <summary>
    /// A null or empty name, as for a state without an alias, leaves the skeletons as they are. The
    /// same holds before Started.
    /// </summary>
    public void Play(string? animationName)
    {
        if (m_HasStarted && !string.IsNullOrEmpty(animationName))
            SkeletonUtils.TryPlay(m_Skeletons, animationName, looping: true);
    }

    public bool IsOccupyingThisCustomerStation(GameEntity occupant, int locationEntityId)
    {
        // A negative id stands for no location here, so a party that has one counts as having
        // left.
        if (!occupant.hasCustomerState || locationEntityId < 0 || m_Context is null)
            return false;
        var station = GameNodeUtils.FindFirst(
            m_Context.GetEntityWithId(locationEntityId), m_Context, HasCustomerStation);
        var place = GameEntityLink.GetLinkedTransform(station);
        // The station matches if this component's transform lies under the station's linked
        // transform.
        return place != null && SceneNodeView.IsChildOf(Transform, [place]);
    }

    protected override void Started()
    {
        m_HasStarted = true;
        AddListener();
    }

    protected override void Enabled()
    {
        if (m_HasStarted)
            AddListener();
    }

    protected override void Disabled()
    {
        if (m_ListenerEntity is { isEnabled: true, hasLocationEntityListener: true } listener)
        {
            listener.RemoveLocationEntityListener(this);
            listener.Destroy();
        }
        // Clearing the reference lets the next Enabled create a new entity.
        m_ListenerEntity = null;
    }

    private static bool HasCustomerStation(GameEntity entity) => entity.hasCustomerStation;

    private void AddListener()
    {
        m_Context = Contexts.sharedInstance.game;
        // Keeps a live listener entity, so that a location change is not reported twice.
        if (m_ListenerEntity is { isEnabled: true })
            return;
        m_ListenerEntity = m_Context.CreateEntity();
        m_ListenerEntity.AddLocationEntityListener(this);
    }
}
