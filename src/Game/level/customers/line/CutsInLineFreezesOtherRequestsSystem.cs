/*
 * Checks in every Execute whether a guest who cut in line is waiting for an order, and switches
 * the other guests between WaitingForRequest and FrozenWhileWaitingForRequest. The customer state
 * is what blocks the order; m_Victims merely remembers which bubbles show ice. Thaw therefore runs
 * last and compares that list with the states just set.
 */
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Cooking venues: blocks the orders of all other guests while one who cut in line is waiting.</summary>
public sealed class CutsInLineFreezesOtherRequestsSystem(Contexts contexts) : IExecuteSystem
{
    private const string Remark = "HelperOrdersFrozen";
    private const string FreezeSound = "event:/sfx/general_gameplay/customer_swap_shuffle_disabled";

    private static readonly AssetPath s_FreezeParticleFxAsset = new("bundle_particles_effects", "burstBlizzard");

    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Customers = contexts.game.GetGroup(GameMatcher.CustomerState);

    /// <summary>
    /// One who cuts in line has an effect on others only while having a location and a view.
    /// </summary>
    private readonly Group<GameEntity> m_Cutters = contexts.game.GetGroup(GameMatcher.AllOf(
        GameMatcher.CutsInLine, GameMatcher.CustomerState, GameMatcher.LocationEntity, GameMatcher.View));

    /// <summary>Guests whose orders are frozen.</summary>
    private readonly List<(GameEntity Victim, CustomerFreezeEffectAnimator Effect)> m_Victims = [];

    public void Execute()
    {
        var freezer = Array.Find(m_Cutters.GetEntities(), CustomerUtils.IsWaitingForRequest);
        foreach (var customer in m_Customers.GetEntities())
        {
            if (freezer is null)
            {
                // The last argument is the state the guest must be in, so guests who are not
                // frozen keep theirs.
                CustomerStationUtils.ReplaceCustomerState(
                    customer, CustomerState.WaitingForRequest, CustomerState.FrozenWhileWaitingForRequest);
            }
            else if (!customer.isCutsInLine && CustomerStationUtils.ReplaceCustomerState(
                customer, CustomerState.FrozenWhileWaitingForRequest, CustomerState.WaitingForRequest))
            {
                // Reached only when the state has really changed, so the effects start once per
                // guest and not in every frame.
                Freeze(customer);
                DoFreezeEffectsForInflictor(freezer);
                HelperUtils.AddSpeechBubble(m_Context, Remark, layoutAnimSuffix: HelperUtils.Staying);
            }
        }
        // Must come before Thaw, which empties the list. In later frames the list is empty and the
        // remark is not hidden again.
        if (freezer is null && m_Victims.Count > 0)
            HelperUtils.HideSpeechBubble(m_Context, Remark);
        Thaw();
    }

    /// <summary>Freezes the order. Its bubble may belong to the guest's place at the counter.</summary>
    private void Freeze(GameEntity victim)
    {
        var place = CustomerStationUtils.GetStation(victim, m_Context) ?? victim;
        var list = CustomerRequestLayoutUtils.FindList(place, m_Context);
        var effect = list is null ? null : GameEntityLink.GetLinkedMonoBehaviour<CustomerFreezeEffectAnimator>(list);
        // Without a bubble to show ice on, the guest stays frozen by state but is not recorded.
        if (effect == null)
            return;
        m_Victims.Add((victim, effect));
        effect.PlayFreezeOrUnfreezeEffect(freeze: true);
    }

    /// <summary>Removes the ice, also from guests who have left, since the next guest uses the same bubble.</summary>
    private void Thaw() => m_Victims.RemoveAll(static entry =>
    {
        // The predicate also acts: it keeps entries that are still frozen, and melts the ice of
        // the others as they are dropped. The effect may have been destroyed along with its
        // bubble, hence the check.
        if (CustomerUtils.HasCustomerState(entry.Victim, CustomerState.FrozenWhileWaitingForRequest))
            return false;
        if (Live.Exists(entry.Effect))
            entry.Effect.PlayFreezeOrUnfreezeEffect(freeze: false);
        return true;
    });

    private void DoFreezeEffectsForInflictor(GameEntity freezer)
    {
        const CustomerAnimationOverrideType Gloat = CustomerAnimationOverrideType.CinematicEvil;
        // The override also marks that the show has been given. If three guests freeze in one
        // pass, the first call sets it and the other two return here, so there is one blizzard and
        // one sound.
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
