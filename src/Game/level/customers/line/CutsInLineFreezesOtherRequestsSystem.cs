using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Where guests are cooked for, nobody else is served while one who cuts in waits for his order.</summary>
public sealed class CutsInLineFreezesOtherRequestsSystem(Contexts contexts) : IExecuteSystem
{
    private const string FreezeSound = "event:/sfx/general_gameplay/customer_swap_shuffle_disabled";

    private static readonly AssetPath s_FreezeParticleFxAsset = new("bundle_particles_effects", "burstBlizzard");

    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Customers = contexts.game.GetGroup(GameMatcher.CustomerState);

    private readonly Group<GameEntity> m_Cutters = contexts.game.GetGroup(GameMatcher.AllOf(
        GameMatcher.CutsInLine, GameMatcher.CustomerState, GameMatcher.LocationEntity, GameMatcher.View));

    public void Execute()
    {
        var freezer = Array.Find(m_Cutters.GetEntities(), CustomerUtils.IsWaitingForRequest);
        foreach (var customer in m_Customers.GetEntities())
        {
            if (freezer is null)
                TryChange(customer, CustomerState.FrozenWhileWaitingForRequest, CustomerState.WaitingForRequest);
            else if (!customer.isCutsInLine
                && TryChange(customer, CustomerState.WaitingForRequest, CustomerState.FrozenWhileWaitingForRequest))
                DoFreezeEffectsForInflictor(freezer);
        }
    }

    private bool TryChange(GameEntity victim, CustomerState from, CustomerState to)
    {
        if (!CustomerStationUtils.ReplaceCustomerState(victim, to, from))
            return false;
        var list = GameNodeUtils.FindFirst(victim, m_Context, CustomerStationUtils.HasLayoutList);
        var effect = list is null ? null : GameEntityLink.GetLinkedMonoBehaviour<CustomerFreezeEffectAnimator>(list);
        if (effect != null)
            effect.PlayFreezeOrUnfreezeEffect(freeze: to == CustomerState.FrozenWhileWaitingForRequest);
        return true;
    }

    private void DoFreezeEffectsForInflictor(GameEntity freezer)
    {
        const CustomerAnimationOverrideType Gloat = CustomerAnimationOverrideType.CinematicEvil;
        if (!CookingUtils.IsInCookingLevel()
            || freezer is { hasCustomerAnimationOverride: true, customerAnimationOverride.overrideType: Gloat })
            return;
        freezer.ReplaceCustomerAnimationOverride(Gloat, default);
        var anchor = GameNodeUtils.FindFirst(
            CustomerStationUtils.GetStation(freezer, m_Context), m_Context,
            entity => GameEntityTagUtils.HasTag(entity, GameEntityTag.FreezeParticleFxLocation));
        if (anchor is null)
        {
            DebugUtils.LogError(
                "No 'FreezeParticleFxLocation' defined for customer station! "
                + "Using the customers location as an emergency fallback.");
        }
        ParticleUtils.WillPutWhenEnded(s_FreezeParticleFxAsset, GameEntityLink.GetLinkedGameObject(anchor ?? freezer));
        AudioManager.Instance.PlaySound(FreezeSound);
    }
}
