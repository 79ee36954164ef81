namespace Marrowick.Entities.Tests;

public class ChangeEventTests
{
    private readonly KitchenContext m_Kitchen = new();
    private readonly List<string> m_Heard = [];
    private readonly SystemGroup m_Systems = new();

    public ChangeEventTests()
    {
        m_Systems.ErrorHandler = (system, error) => m_Heard.Add($"{system.GetType().Name}: {error.Message}");
        m_Systems
            .Add(new HeatEventSystem(m_Kitchen))
            .Add(new OrderEventSystem(m_Kitchen))
            .Add(new BurntEventSystem(m_Kitchen));
    }

    [Fact]
    public void Own_listeners_hear_the_latest_value_once()
    {
        var oven = m_Kitchen.CreateEntity();
        var grill = m_Kitchen.CreateEntity();
        oven.AddHeatListener(new Cook("Ana", m_Heard));
        oven.AddBurntListener(new Cook("Ben", m_Heard));
        grill.AddHeatListener(new Cook("Cem", m_Heard));

        oven.AddHeat(100);
        oven.ReplaceHeat(120);
        oven.isBurnt = true;
        grill.AddHeat(300);
        grill.RemoveHeat();
        AssertHeard("Ana hears 0 at 120", "Ben hears 0 burnt");

        oven.ReplaceHeat(120);
        AssertHeard("Ana hears 0 at 120");
        oven.RemoveHeat();
        AssertHeard();
    }

    [Fact]
    public void Listeners_to_all_hear_every_entity()
    {
        var guest = m_Kitchen.CreateEntity();
        var ana = new Cook("Ana", m_Heard);
        m_Kitchen.CreateEntity().AddOrderListener(ana);
        guest.AddOrderListener(new Cook("Ben", m_Heard));
        guest.AddOrderListener(ana);

        m_Kitchen.CreateEntity().AddOrder("soup", guest);
        AssertHeard("Ana hears 2 order soup for 0", "Ben hears 2 order soup for 0", "Ana hears 2 order soup for 0");
    }

    [Fact]
    public void Listeners_may_change_what_is_being_told()
    {
        var oven = m_Kitchen.CreateEntity();
        var grill = m_Kitchen.CreateEntity();
        var sink = m_Kitchen.CreateEntity();
        var late = new Cook("Late", m_Heard);
        oven.AddHeatListener(new Cook("Ana", m_Heard, entity =>
        {
            entity.ReplaceHeat(0);
            entity.AddHeatListener(late);
            sink.AddHeatListener(late);
            grill.Destroy();
            throw new InvalidOperationException("Ana is out");
        }));
        foreach (var entity in new[] { oven, grill, sink }) entity.AddHeatListener(new Cook("Ben", m_Heard));

        foreach (var entity in new[] { oven, grill, sink }) entity.AddHeat(100);
        AssertHeard("Ana hears 0 at 100", "HeatEventSystem: Ana is out", "Ben hears 0 at 100", "Ben hears 2 at 100");

        sink.ReplaceHeat(50);
        oven.RemoveHeat();
        AssertHeard("Ben hears 2 at 50", "Late hears 2 at 50");
    }

    [Fact]
    public void An_event_system_can_be_written_by_hand()
    {
        var system = new GuestEventSystem(m_Kitchen);
        m_Systems.Add(system);
        m_Kitchen.SetGuestListener([new Cook("Ana", m_Heard)]).AddGuest("Dora");
        m_Kitchen.CreateEntity().AddGuest("Eli");

        AssertHeard("Ana hears 0 guest Dora");
        Assert.Equal(1, system.Announced);
    }

    [Fact]
    public void Listeners_are_unregistered_one_by_one()
    {
        var oven = m_Kitchen.CreateEntity();
        var cook = new Cook("Ana", m_Heard);
        oven.AddHeatListener(cook);
        oven.AddHeatListener(cook);

        oven.RemoveHeatListener(cook, true);
        Assert.Equal([cook], oven.heatListener.value);
        oven.RemoveHeatListener(cook, false);
        Assert.Empty(oven.heatListener.value);
        oven.RemoveHeatListener(cook, true);
        Assert.False(oven.hasHeatListener);
    }

    private void AssertHeard(params string[] expected)
    {
        m_Systems.Execute();
        Assert.Equal(expected, m_Heard);
        m_Heard.Clear();
    }

    private sealed class Cook(string name, List<string> heard, Action<KitchenEntity>? react = null)
        : IHeatListener, IOrderListener, IBurntListener, IGuestListener
    {
        public void OnHeat(KitchenEntity entity, int degrees) => Hear(entity, $"at {degrees}");

        public void OnOrder(KitchenEntity entity, string dish, KitchenEntity? guest) =>
            Hear(entity, $"order {dish} for {guest?.CreationIndex}");

        public void OnGuest(KitchenEntity entity, string name) => Hear(entity, $"guest {name}");

        public void OnBurnt(KitchenEntity entity) => Hear(entity, "burnt");

        private void Hear(KitchenEntity entity, string what)
        {
            heard.Add($"{name} hears {entity.CreationIndex} {what}");
            react?.Invoke(entity);
        }
    }
}
