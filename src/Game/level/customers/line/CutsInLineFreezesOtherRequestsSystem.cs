using Marrowick.Engine;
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

    /// <summary>Those with ice on their order.</summary>
    private readonly List<(GameEntity Victim, CustomerFreezeEffectAnimator Effect)> m_Victims = [];

    public void Execute()
    {
        var freezer = Array.Find(m_Cutters.GetEntities(), CustomerUtils.IsWaitingForRequest);
        foreach (var customer in m_Customers.GetEntities())
        {
            if (freezer is null)
            {
                CustomerStationUtils.ReplaceCustomerState(
                    customer, CustomerState.WaitingForRequest, CustomerState.FrozenWhileWaitingForRequest);
            }
            else if (!customer.isCutsInLine && CustomerStationUtils.ReplaceCustomerState(
                customer, CustomerState.FrozenWhileWaitingForRequest, CustomerState.WaitingForRequest))
            {
                Freeze(customer);
                DoFreezeEffectsForInflictor(freezer);
            }
        }
        Thaw();
    }

    /// <summary>His bubble may hang on his place at the counter.</summary>
    private void Freeze(GameEntity victim)
    {
        var place = CustomerStationUtils.GetStation(victim, m_Context) ?? victim;
        var list = CustomerRequestLayoutUtils.FindList(place, m_Context);
        var effect = list is null ? null : GameEntityLink.GetLinkedMonoBehaviour<CustomerFreezeEffectAnimator>(list);
        if (effect == null)
            return;
        m_Victims.Add((victim, effect));
        effect.PlayFreezeOrUnfreezeEffect(freeze: true);
    }

    /// <summary>Also the order of a guest who has lost his patience: the next one gets the same bubble.</summary>
    private void Thaw() => m_Victims.RemoveAll(static entry =>
    {
        if (CustomerUtils.HasCustomerState(entry.Victim, CustomerState.FrozenWhileWaitingForRequest))
            return false;
        if (Live.Exists(entry.Effect))
            entry.Effect.PlayFreezeOrUnfreezeEffect(freeze: false);
        return true;
    });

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
