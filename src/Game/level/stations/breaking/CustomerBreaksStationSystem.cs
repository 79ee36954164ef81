/*
 * Lets a party break its own station when its happiness meter is exhausted. The filter admits a
 * meter only if it has a parent party with the BreakCustomerStationAbility and a station, so
 * Execute can look both up again without null checks. Break then gives party and station
 * countdowns of the same length; BreakingCustomerLeavesSystem and StationBrokenOnCountdownSystem
 * react when these end.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Makes certain angry guests break their table or room door before leaving.</summary>
public sealed class CustomerBreaksStationSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private const string Crash = "event:/sfx/map/venue_6_chapters/explosion";

    private readonly GameContext m_Context = contexts.game;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.HappinessExhausted.Added());

    protected override bool Filter(GameEntity entity) =>
        entity.isHappinessExhausted
        && EntityHappinessUtils.GetParentCustomerParty(entity, m_Context) is { } party
        && CustomerPartyUtils.PartyEntityHasAbility(party, typeof(BreakCustomerStationAbility))
        && CustomerStationUtils.GetStation(party, m_Context) is not null;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var meter in entities)
        {
            var party = EntityHappinessUtils.GetParentCustomerParty(meter, m_Context)!;
            Break(party, CustomerStationUtils.GetStation(party, m_Context)!);
        }
    }

    private void Break(GameEntity party, GameEntity station)
    {
        // The party has to return to its table first.
        if (CustomerActivityUtils.InActivityState(party))
            CustomerActivityUtils.EndActivity(party, m_Context);
        if (station.isRoomStyleStation)
            MoveSkeletonInFrontOfDoor(party);
        // Has to come before the station's countdown is set, because that copies the total time
        // which the animation gives the party here.
        CustomerUtils.ReplaceCountdownBySkeletonAnim(
            party, m_Context, station.isRoomStyleStation ? CustomerState.BreakDoor : CustomerState.BreakTable);
        // StationBrokenOnCountdownSystem accepts the ended countdown only in this state.
        station.ReplaceStationState(StationState.CustomerBreaking);
        station.ReplaceCountdown(party.countdown.totalTime);
        AudioManager.Instance.PlaySound(Crash, obj: GameEntityLink.GetLinkedGameObject(station));
    }

    private void MoveSkeletonInFrontOfDoor(GameEntity party)
    {
        var target = CustomerStationUtils.GetTransformInCousin(
            party, m_Context,
            static entity =>
                GameEntityTagUtils.HasTag(entity, GameEntityTag.CharacterLocationWhileBreakingAStation));
        // Only the first member is moved, and only if both transforms exist; otherwise the
        // animation plays where the guest stands.
        var member = GameEntityLink.GetLinkedTransform(CustomerUtils.FindFirstMemberEntity(party, m_Context));
        if (target != null && member != null)
            member.Position = target.Position;
    }
}
