/*
 * Passes each party that has checked out to the shared refiller. The filter does more than test:
 * it also fills the refiller's list of dispensers, which Execute then uses up.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Refills all dispensers when a guest with that ability pays.</summary>
public sealed class RefillerCheckedOutSystem : ObservableReactiveSystem<GameEntity>
{
    private readonly TimedDispenserRefiller m_Refiller;

    public RefillerCheckedOutSystem(Contexts contexts, TimedDispenserRefiller refiller) : base(contexts.game)
    {
        m_Refiller = refiller;
    }

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.CheckedOut.Added());

    protected override bool Filter(GameEntity entity) => m_Refiller.PartyCanRefillDispensers(entity);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        // The first party empties the list, so further parties in the same batch only get their
        // leaving animation.
        foreach (var party in entities)
            m_Refiller.InstantlyRefillByParty(party);
    }
}
