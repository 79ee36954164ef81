/*
 * Lets a party that has checked out fill dispensers by flinging refills to them.
 * PartyCanRefillDispensers checks the party and caches the dispensers that can take a refill, and
 * InstantlyRefillByParty flings to the cached ones and empties the list. The check has to come
 * first, because the refill does not look for dispensers itself.
 */
namespace Marrowick.Game;

/// <summary>Guests with the ability to refill all dispensers after their meal.</summary>
public sealed partial class TimedDispenserRefiller
{
    private const string LeavingAnimation = "LeavingRefillTimedDispensers";

    /// <summary>Dispensers found by the last check, kept until they are refilled.</summary>
    private readonly List<GameEntity> m_InstantlyRefillables = [];

    public bool PartyCanRefillDispensers(GameEntity? partyEntity)
    {
        if (partyEntity is not { isCheckedOut: true }
            || !CustomerPartyUtils.PartyEntityHasAbility(partyEntity, typeof(RefillTimedDispensersAbility)))
            return false;
        // Reached only by a suitable party, so a failed check leaves the list as it was.
        CacheInstantlyRefillables(m_InstantlyRefillables);
        return m_InstantlyRefillables.Count > 0;
    }

    public void CacheInstantlyRefillables(List<GameEntity> refillables)
    {
        refillables.Clear();
        // Populating a dispenser here also creates its cached requirements if it has none yet.
        refillables.AddRange(context.GetGroup(GameMatcher.FullRefillStation).GetEntities().Where(
            static dispenser => PopulateDispenser(dispenser).IsInstantlyRefillable
                && GameEntityLink.HasViewObject(dispenser)));
    }

    public void InstantlyRefillByParty(GameEntity partyEntity)
    {
        OverrideLeavingAnimation(partyEntity);
        foreach (var (i, dispenser) in m_InstantlyRefillables.Index())
        {
            // Only index 0 asks for the single source, so three dispensers lead to one such
            // request, not three.
            new RefillFlinger(this, partyEntity, context.CreateEntity(), context.CreateEntity(), dispenser)
                .FlingToDispenser(shouldSpawnSingleSource: i == 0);
        }
        m_InstantlyRefillables.Clear();
    }

    public static void OverrideLeavingAnimation(GameEntity partyEntity) => partyEntity.ReplaceCustomerAnimationOverride(
        CustomerAnimationOverrideType.SpecifiedInTheCommand,
        new CustomerAnimationCommand
        {
            animationName = LeavingAnimation, alternateAnimationName = "Leaving", needsCountdown = true,
        });
}
