/*
 * Checks the life of the two kinds of singleton: ASingleton, created by the first access to
 * Instance, and SingletonBehaviour, a component in the scene. The nested classes provoke the
 * awkward moments: Curious asks for itself while it is being made, Frail fails in its constructor
 * as often as Failures.Left says, and Lodger exists several times at once.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public class SingletonTests : GameTest
{
    [Fact]
    public void A_singleton_that_asks_for_itself_gets_nothing_and_still_comes_into_being()
    {
        ExpectError("Curious.Instance: Constructing a new instance while a previous instance is constructing");
        var curious = Curious.Instance;
        Assert.Null(curious.SawInConstructor);
        Assert.Same(curious, curious.SawInInitialize);
        Assert.Same(curious, Curious.Instance);
    }

    [Fact]
    public void A_constructor_that_failed_once_is_tried_again()
    {
        var failures = GameState.Of<Failures>();
        failures.Left = 1;
        // Assert.Throws wants exactly this type, so the constructor's exception must arrive
        // unwrapped.
        Assert.Throws<InvalidOperationException>(() => Frail.Instance);
        Assert.False(Frail.InstanceExists);
        Assert.NotNull(Frail.Instance);
    }

    [Fact]
    public void A_destroyed_singleton_makes_room_for_the_next_one_only_once()
    {
        var first = Frail.Instance;
        first.Destroy();
        Assert.Null(Frail.InstanceOrNull);
        var second = Frail.Instance;
        // Destroying the old object a second time must not clear the place that the second one now
        // holds.
        first.Destroy();
        Assert.Same(second, Frail.Instance);
        Assert.EndsWith("Frail>(NumCreated=2)", second.ToString());
    }

    [Fact]
    public void Each_engine_has_singletons_of_its_own()
    {
        var here = Frail.Instance;
        Frail? there = null;
        var other = new Thread(() =>
        {
            using var host = new EngineHost(Options());
            there = Frail.Instance;
        });
        other.Start();
        // Join makes sure that the other engine has finished and that its result can be read here.
        other.Join();
        Assert.NotNull(there);
        Assert.NotSame(here, there);
        Assert.Same(here, Frail.Instance);
    }

    [Fact]
    public void Of_two_components_the_first_stays_the_one()
    {
        var first = SceneObject.Create("first").AddComponent<Lodger>();
        var second = SceneObject.Create("second").AddComponent<Lodger>();
        var guest = SceneObject.Draft("guest");
        // The flag is set on a draft, before Enter, and it is the guest carrying it that vanishes.
        // The second lodger has no such flag and stays beside the first.
        guest.AddComponent<Lodger>().m_DestroysNextInstance = true;
        guest.Enter();
        Step();
        Assert.Same(first, SingletonBehaviour<Lodger>.Instance);
        Assert.True(Live.Exists(second));
        Assert.False(Live.Exists(guest));

        first.SceneObject.DestroyNow();
        // InstanceExists does not search, so it is false until Instance finds the remaining
        // lodger.
        Assert.False(SingletonBehaviour<Lodger>.InstanceExists);
        Assert.Same(second, SingletonBehaviour<Lodger>.Instance);
    }

    private sealed class Lodger : SingletonBehaviour<Lodger>;

    private sealed class Failures
    {
        public int Left;
    }

    private sealed class Frail : ASingleton<Frail>
    {
        public Frail()
        {
            // With Left at 1 the first call throws and leaves 0, so the next one succeeds. Left
            // starts at 0, which means no failure.
            if (GameState.Of<Failures>().Left-- > 0)
                throw new InvalidOperationException("not yet");
        }
    }

    private sealed class Curious : ASingleton<Curious>, IInitialize
    {
        /// <summary>
        /// A field initializer runs during construction, when Instance can only report an error and
        /// return null.
        /// </summary>
        public readonly Curious? SawInConstructor = Instance;

        public Curious? SawInInitialize { get; private set; }

        public void Initialize() => SawInInitialize = Instance;
    }
}
