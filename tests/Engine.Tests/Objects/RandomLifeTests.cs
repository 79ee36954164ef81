/*
 * Runs 1000 seeded mixtures of hooks and random changes against the engine. For each seed the test
 * loads two random trees of Life components and lets frames alternate with Act. A Life follows its
 * own state in Turn, which may call Act again from inside a hook. The random source, the list of
 * lives and the depth of nesting are static, because the engine constructs the components and
 * hands them nothing. Faults are gathered only after the host is disposed.
 */
using System.Runtime.CompilerServices;

namespace Marrowick.Engine.Tests;

/// <summary>
/// Callbacks that change random components, reproducibly. Each component must get its own callbacks in order, none
/// twice and none missing.
/// </summary>
public class RandomLifeTests
{
    /// <summary>
    /// An initialiser would set a ThreadStatic field on one thread only, so the test fills these
    /// itself for each seed.
    /// </summary>
    [ThreadStatic] private static Random? s_Random;
    [ThreadStatic] private static List<Life>? s_All;
    [ThreadStatic] private static int s_Depth;

    private static List<Life> All => s_All!;

    [Fact]
    public void No_mixture_of_hooks_breaks_a_life()
    {
        for (var seed = 0; seed < 1000; seed++)
        {
            Log.OpenBook();
            s_Random = new Random(seed);
            s_All = [];
            using (var host = new EngineHost(new HostOptions()))
            {
                host.Scenes.Load(new TestScene("a", () => [Tree(2), Tree(2)]));
                for (var frame = 0; frame < 8; frame++)
                {
                    host.Step();
                    for (var i = 0; i < 3; i++)
                        Act();
                    // Between frames IsOn must agree with both switches. Destroyed lives are
                    // skipped, as they compare equal to null.
                    var wrong = All.Find(
                        static l => l != null && l.IsOn != (l.IsEnabled && l.SceneObject.IsActiveInTree));
                    Assert.True(wrong == null, $"Seed {seed}: one is at work that should not be, or the reverse.");
                }
                // Disposing the host still calls hooks. At this depth Act returns at once, so
                // nothing is made or moved while everything ends.
                s_Depth = int.MaxValue;
            }
            s_Depth = 0;
            // A destroyed life equals null, but the managed object is still there and its Fault
            // can be read. One that does not equal null has outlived its host.
            var faults = All.Select(static l => l != null ? "left behind" : l!.Fault).Where(static f => f.Length > 0);
            Assert.True(!faults.Any(), $"Seed {seed}: {string.Join(", ", faults)}");
        }
    }

    private static int Roll(int sides) => s_Random!.Next(sides);

    private static SceneObject Tree(int depth)
    {
        var top = SceneObject.Draft("o");
        top.AddComponent<Life>().IsEnabled = Roll(5) > 0;
        top.IsActive = Roll(5) > 0;
        // Rolled once, for 0 to depth children. At depth 0 Roll(1) gives 0 and the recursion ends,
        // so Tree(2) has at most 1 + 2 + 2 = 5 objects.
        for (var i = Roll(depth + 1); i > 0; i--)
            Tree(depth - 1).SetParent(top);
        return top;
    }

    private static void Act()
    {
        var living = All.FindAll(static l => l != null);
        // Hooks call Act again, so this limits the nesting to five calls that do something.
        if (living.Count == 0 || s_Depth > 4)
            return;
        var one = living[Roll(living.Count)];
        var o = one.SceneObject;
        // This may be the same object or one below it, so impossible moves are tried too.
        var other = living[Roll(living.Count)].SceneObject;
        Action[] acts =
        [
            () => o.IsActive = !o.IsActive,
            () => one.IsEnabled = !one.IsEnabled,
            () => o.SetParent(other),
            () => o.SetParent(null),
            () => o.AddComponent<Life>(),
            () => Tree(2).Enter(),
            () => Runtime.Scenes.MakeSurvivor(o),
            () => Runtime.Scenes.Load(new TestScene("b", () => [Tree(2)]), (SceneLoadMode)Roll(2)),
            () => Runtime.Scenes.Unload(Runtime.Scenes.All[^1]),
            o.Destroy,
            o.DestroyNow,
            one.Destroy,
            one.DestroyNow,
            o.DetachAndDestroyChildren,
        ];
        s_Depth++;
        acts[Roll(acts.Length)]();
        s_Depth--;
    }

    private sealed class Life : Component
    {
        private string m_State = "new";
        private int m_Starts;

        public Life() => All.Add(this);

        internal string Fault { get; private set; } = "";

        protected internal override void Created() => Turn("new", "off");

        protected internal override void Enabled() => Turn("off", "on");

        protected internal override void Started()
        {
            // Counted before the check, so that a second start is seen as 2.
            m_Starts++;
            Turn("on", "on");
        }

        protected internal override void Frame() => Turn("on", "on");

        protected internal override void Disabled() => Turn("on", "off");

        protected internal override void Destroyed() => Turn("off", "ended");

        private void Turn(string from, string to, [CallerMemberName] string hook = "")
        {
            // The last part catches a Frame before any Started. A Frame after Disabled would give
            // "Frame while off, started 1 times".
            if (m_State != from || m_Starts > 1 || hook == nameof(Frame) && m_Starts == 0)
                Fault = $"{hook} while {m_State}, started {m_Starts} times";
            // Must be set before Act, which may run the next hook of this same component before it
            // returns.
            m_State = to;
            if (Roll(3) == 0)
                Act();
        }
    }
}
