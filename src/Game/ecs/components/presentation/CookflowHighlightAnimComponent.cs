using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Points a hesitant cook to the next step.</summary>
public sealed class CookflowHighlightAnimComponent : IComponent
{
    public Animator? animator;
    public int priority;
    public int[] supplyIds = [];
    public bool onlyForCompleteSupplyOrder;
    public Transform[] restrictToChildrenOf = [];
    public GameEntity? haveQuantityFilter;
    public BoostEffect.Type[] disableWhenBoostEffectsActive = [];
    public string disableWhenTimerOnStationWithPrefixIsActive = "";
    public GameEntity? disableWhenTimerOnStationIsActive;
}
