/*
 * Checks how supplies pass from a queue into the free slots of a rack, and how requests put
 * supplies into that queue. The constructor builds the rack and the queue and registers the
 * systems; each test then adds the queue component with its own targets and delay. Results show up
 * only after Step or Wait has let the systems run.
 */
namespace Marrowick.Game.Tests;

public sealed class SupplyQueueTests : KitchenTest
{
    private readonly GameEntity m_Rack;
    private readonly GameEntity m_Queue;

    public SupplyQueueTests()
    {
        (m_Rack, m_Queue) = (Place("Rack"), Place("Queue"));
        Template(AssetInBundle.kSupplyPrepared);
        Run(
            new DeltaTimeSystem(Contexts), new CountdownSystem(Contexts), new SpawnRequestEnqueueSystem(Contexts),
            new SupplyDequeueSystem(Contexts));
        // Two slots for three supplies leave the third one waiting until a slot is freed.
        foreach (var slot in new[] { Slot(m_Rack), Slot(m_Rack) })
            slot.AddSupplyStation();
    }

    [Theory]
    [InlineData(0, new[] { Bun, Patty })]
    [InlineData(0.5f, new[] { Bun, 0 })]
    public void Supplies_come_in_turn_as_soon_as_there_is_room(float delay, int[] atOnce)
    {
        m_Queue.AddSupplyQueue([m_Rack.id.value], [], delay);
        foreach (var id in new[] { Bun, Patty, Cheese })
        {
            var item = Game.CreateEntity();
            EntitySupplyUtils.AddSupply(item, id);
            SupplyDequeueSystem.Enqueue(m_Queue, item, Game);
            // Queueing the same entity again must add nothing, or pendingIds would not end up
            // empty.
            SupplyDequeueSystem.Enqueue(m_Queue, item, Game);
        }

        Step(2);
        Assert.Equal(atOnce, Held(m_Rack));
        Wait(1);
        Assert.Equal([Bun, Patty], Held(m_Rack));
        // Emptying the first slot lets Cheese in there, which gives [Cheese, Patty].
        DeliveryUtils.Remove(ContainerUtils.GetOccupant(GameNodeUtils.GetChildren(m_Rack, Game)[0], Game)!, Game);
        Wait(1);

        Assert.Equal([Cheese, Patty], Held(m_Rack));
        Assert.Empty(m_Queue.supplyQueue.pendingIds);
    }

    [Fact]
    public void Only_what_is_bound_to_a_table_comes_when_it_is_asked_for()
    {
        // Without a target rack the supply stays in pendingIds, where the test can read it.
        m_Queue.AddSupplyQueue([], [], 0);
        m_Queue.isSpawnRequest = true;

        Ask(Bun, Key);
        Step();

        var pending = Game.GetEntityWithId(Assert.Single(m_Queue.supplyQueue.pendingIds));
        Assert.Equal(Key, EntitySupplyUtils.GetSupplyId(pending));
    }

    [Fact]
    public void Nothing_bound_to_a_table_comes_twice_or_for_guests_who_have_left()
    {
        m_Queue.AddSupplyQueue([m_Rack.id.value], [], 0);
        m_Queue.isSpawnRequest = true;
        var slots = ContainerUtils.GetContainers(m_Rack, Game);
        Ask(Key);
        Step(2);
        Assert.Equal([Key, 0], Held(m_Rack));

        // The request moves within its bubble.
        var request = Assert.Single(SupplyUtils.GetRequestGroup(Game).GetEntities());
        // Replacing the component signals a change although nothing new is asked for.
        request.ReplaceRequest(RequestState.Pending);
        Step(2);
        Assert.Equal([Key, 0], Held(m_Rack));
        // One unit shows that no second key was merged into the first, which Held alone would not
        // reveal.
        Assert.Equal(1, SupplyUtils.GetUnits(ContainerUtils.GetOccupant(slots[0], Game)!));

        // The next one waits for a place when its guest leaves.
        DeliveryUtils.Remove(ContainerUtils.GetOccupant(slots[0], Game)!, Game);
        Fill(slots[0], Bun);
        Fill(slots[1], Bun);
        request.ReplaceRequest(RequestState.Pending);
        Step(2);
        // The request goes before the next Step, so the freed slot must stay empty: the waiting
        // key has lost its guest.
        request.RemoveRequest();
        DeliveryUtils.Remove(ContainerUtils.GetOccupant(slots[0], Game)!, Game);
        Step(2);
        Assert.Equal([0, Bun], Held(m_Rack));
    }
}
