/*
 * Carries the animator of a cooking hint together with the data that ranks, restricts and
 * suppresses it.
 */
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Highlights the next cooking step for a player who hesitates.</summary>
public sealed class CookflowHighlightAnimComponent : IComponent
{
    public Animator? animator;
    public int priority;
    public int[] supplyIds = [];
    public bool onlyForCompleteSupplyOrder;
    public Transform[] restrictToChildrenOf = [];
    public GameEntity? haveQuantityFilter;
    public BoostEffect.Type[] disableWhenBoostEffectsActive = [];
    /// <summary>
    /// A prefix can cover several stations, whereas the next field points to a single entity.
    /// </summary>
    public string disableWhenTimerOnStationWithPrefixIsActive = "";
    public GameEntity? disableWhenTimerOnStationIsActive;
}
