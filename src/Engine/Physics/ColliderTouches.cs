/*
 * Keeps one ColliderTouch per pair of colliders, however many of their shapes touch. Begin and End
 * count the contacts of the physics library, and Meet enters pairs found by a search. Tell must
 * come after these in a step: it calls the hooks and only then drops the touches that have ended.
 */
using nkast.Aether.Physics2D.Dynamics;
using nkast.Aether.Physics2D.Dynamics.Contacts;

namespace Marrowick.Engine;

/// <summary>Contacts in the order in which they began.</summary>
internal sealed class ColliderTouches
{
    private readonly List<ColliderTouch> m_All = [];
    private readonly Dictionary<(int, int), ColliderTouch> m_ByColliders = [];
    /// <summary>
    /// Also takes the touch out of the dictionary, so that RemoveAll keeps the list and the
    /// dictionary in step.
    /// </summary>
    private readonly Predicate<ColliderTouch> m_Forget;

    public ColliderTouches() =>
        m_Forget = touch => touch.Count == 0 && m_ByColliders.Remove(KeyOf(touch.One, touch.Other));

    public void Begin(Contact contact)
    {
        var touch = Find(ColliderOf(contact.FixtureA), ColliderOf(contact.FixtureB));
        // The Count of 1 from a search is no shape pair. Left in, the first contact would make it
        // 2, and its End would not bring it back to 0.
        if (touch.FoundIn > 0)
            (touch.FoundIn, touch.Count) = (0, 0);
        touch.Contact = contact;
        touch.Count++;
    }

    public void End(Contact contact)
    {
        var touch = Find(ColliderOf(contact.FixtureA), ColliderOf(contact.FixtureB));
        touch.Count--;
        if (ReferenceEquals(touch.Contact, contact))
            touch.Contact = null;
    }

    /// <summary>
    /// Adds or renews a contact that the physics library does not report. It must be found again in each step.
    /// </summary>
    public void Meet(SimulatedCollider one, SimulatedCollider other, int step)
    {
        var touch = Find(one, other);
        (touch.Count, touch.FoundIn) = (1, step);
    }

    /// <summary>Calls the collision and trigger hooks of all contacts.</summary>
    public void Tell(int step)
    {
        foreach (var touch in m_All)
        {
            // A pair last found in step 7 and not in step 8 has ended, so the call for step 8
            // reports it as left.
            if (touch.FoundIn > 0 && touch.FoundIn != step)
                touch.Count = 0;
            touch.Tell();
        }
        m_All.RemoveAll(m_Forget);
    }

    public static SimulatedCollider ColliderOf(Fixture fixture) => (SimulatedCollider)fixture.Tag;

    private ColliderTouch Find(SimulatedCollider one, SimulatedCollider other)
    {
        var key = KeyOf(one, other);
        if (m_ByColliders.TryGetValue(key, out var known))
            return known;
        var touch = new ColliderTouch(one, other) { Velocity = ColliderTouch.VelocityBetween(one, other) };
        m_All.Add(touch);
        m_ByColliders.Add(key, touch);
        return touch;
    }

    private static (int, int) KeyOf(SimulatedCollider one, SimulatedCollider other)
    {
        // Sorted, so that both orders find the same touch: 5 and 2 give (2, 5), as do 2 and 5.
        var (a, b) = (one.Number, other.Number);
        return a < b ? (a, b) : (b, a);
    }
}
