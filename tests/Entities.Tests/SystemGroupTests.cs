/*
 * Checks that nested system groups run their systems in the order they were added, and where an
 * exception from one of them ends up. Step notes each call in the shared m_Calls list and then
 * throws if told to, so the list shows whether the systems behind the failing one still had their
 * turn.
 */
namespace Marrowick.Entities.Tests;

public class SystemGroupTests
{
    private readonly List<string> m_Calls = [];

    /// <summary>
    /// Pairs the word that Step writes for a pass with the call that starts it, so one theory
    /// covers all four passes.
    /// </summary>
    public static TheoryData<string, Action<SystemGroup>> Passes => new()
    {
        { "initialize", group => group.Initialize() },
        { "execute", group => group.Execute() },
        { "cleanup", group => group.Cleanup() },
        { "tear down", group => group.TearDown() },
    };

    [Theory, MemberData(nameof(Passes))]
    public void Every_system_has_its_turn_in_order_though_one_at_any_depth_throws(string pass, Action<SystemGroup> run)
    {
        var errors = new List<string>();
        // Only the root has a handler, while the failing step sits two groups further down, so its
        // error has to be reported upwards without ending the inner groups' turns.
        var root = new SystemGroup { ErrorHandler = (system, error) => errors.Add($"{system}: {error.Message}") }
            .Add(new Step("1", m_Calls))
            .Add(new SystemGroup()
                .Add(new Step("2", m_Calls))
                .Add(new SystemGroup().Add(new Step("3", m_Calls, fails: true)).Add(new Step("4", m_Calls)))
                .Add(new Step("5", m_Calls)))
            .Add(new Step("6", m_Calls));

        run(root);

        // The numbers follow the tree depth first, so the expected calls for execute are "execute
        // 1" to "execute 6", with the failing 3 among them.
        Assert.Equal(Enumerable.Range(1, 6).Select(number => $"{pass} {number}"), m_Calls);
        Assert.Equal(["step 3: failed"], errors);
    }

    [Fact]
    public void Without_a_handler_the_error_reaches_the_caller()
    {
        var root = new SystemGroup().Add(new SystemGroup().Add(new Step("1", m_Calls, fails: true)));
        Assert.Throws<InvalidOperationException>(root.Execute);
    }

    private sealed class Step(string name, List<string> calls, bool fails = false)
        : IInitializeSystem, IExecuteSystem, ICleanupSystem, ITearDownSystem
    {
        public void Initialize() => Note("initialize");
        public void Execute() => Note("execute");
        public void Cleanup() => Note("cleanup");
        public void TearDown() => Note("tear down");
        public override string ToString() => $"step {name}";

        private void Note(string pass)
        {
            // Noted before the throw, so that a failing step counts as having had its turn.
            calls.Add($"{pass} {name}");
            if (fails) throw new InvalidOperationException("failed");
        }
    }
}
