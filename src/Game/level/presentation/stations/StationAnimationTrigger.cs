/*
 * Looks up an entry in an authored map by station state, quantity and capacity, and plays it on
 * whichever players are set. Show and the quantity event both lead to Play, so a change of either
 * selects anew. Started registers for quantity events and searches for a player only if none is
 * authored; Destroyed unregisters.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Plays a station's animations according to its state and quantity, on a figure, an animator, a frame animation or
/// several of them.
/// </summary>
public sealed class StationAnimationTrigger : AStationStateListener, IQuantityListener
{
    [Authored] internal StationStateMap m_StateMap;
    [Authored] internal SkeletonAnimation? m_Skeleton;
    [Authored] internal Animator? m_Animator;
    [Authored] internal FlashAnimController? m_FlashController;
    [Authored] internal StationRequestLayoutTrigger? m_StationRequestLayoutTrigger;

    /// <summary>
    /// Prefix of the station's name; the first match is used. Empty for the station that this belongs to.
    /// </summary>
    [Authored] internal string m_StationNamePrefix = "";

    /// <summary>
    /// The amount is ignored, since Play reads quantity and capacity itself.
    /// </summary>
    public void OnQuantity(GameEntity entity, int amount) => Play(StationState);

    /// <summary>Plays the animation of the state. Without an entry, the current one continues.</summary>
    public void Play(StationState state)
    {
        // These belong to the entity linked to this object, even where the name prefix makes
        // Station another one. Without a link both are 0.
        var (quantity, capacity) = GameEntityLink.GetLinkedEntity(SceneObject) is { } own
            ? (StationUtils.GetStationQuantity(own, Contexts.sharedInstance.game), StationUtils.GetMaxCapacity(own))
            : (0, 0);
        if (m_StateMap.GetPair(state, quantity, capacity) is not { } pair)
            return;
        var labels = StationStateMap.GetSequence(pair);
        // Labels that the skeleton lacks are dropped: of three labels with one unknown, the other
        // two play. With none known, the skeleton is left as it is.
        if (m_Skeleton != null && Array.FindAll(labels, SkeletonHas) is { Length: > 0 } known)
            SkeletonUtils.PlaySequence(m_Skeleton, known, pair.Loop, null);
        if (m_Animator != null && StationStateMap.GetValue(pair) is { } name)
            m_Animator.Play(name);
        if (m_FlashController != null && labels.Length > 0)
            m_FlashController.PlaySequence(labels, pair.Loop);
    }

    protected override void Show(StationState state, GameEntity station)
    {
        Play(state);
        if (m_StationRequestLayoutTrigger != null)
            m_StationRequestLayoutTrigger.OnStationState(station, state);
    }

    protected override GameEntity? FindStation() => m_StationNamePrefix == ""
        ? base.FindStation()
        : Contexts.sharedInstance.game.GetGroup(GameMatcher.AllOf(GameMatcher.StationConfig, GameMatcher.View))
            .GetEntities()
            .FirstOrDefault(station => StringUtils.StartsWith(station.view.gameObject!.Name, m_StationNamePrefix));

    protected override void Started()
    {
        base.Started();
        Station?.AddQuantityListener(this);
        // A single authored player prevents the search, so any further ones have to be authored
        // too.
        if (m_Skeleton == null && m_Animator == null && m_FlashController == null)
            FindPlayer();
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        // The pattern also covers a station that was not found or has no listeners left.
        if (Station is { hasQuantityListener: true } station)
            station.RemoveQuantityListener(this);
    }

    private bool SkeletonHas(string label) => SkeletonUtils.FindAnimation(m_Skeleton, label) is not null;

    private void FindPlayer()
    {
        // The first kind found wins, in the order skeleton, animator, frame animation, so the
        // search fills one field at most.
        m_Skeleton = SceneObject.FindBelow<SkeletonAnimation>();
        if (m_Skeleton == null)
            m_Animator = SceneObject.FindBelow<Animator>();
        if (m_Skeleton == null && m_Animator == null)
            m_FlashController = SceneObject.FindBelow<FlashAnimController>();
    }
}
