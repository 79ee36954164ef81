/*
 * Base of the reactions, with static helpers that work on an object's whole list. The helpers
 * first add chained reactions to the list they are given, so the caller's list changes.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Reaction of an object in town to a tap. Chained reactions all start, or none.</summary>
public abstract class TapReaction : Component
{
    [Authored] internal TapReaction? chainedTapReaction;

    public static void ExpandWithChainedTapReactions(List<TapReaction> reactions)
    {
        // Additions go to the end, so counting down never revisits them; the inner loop has
        // already followed their chains. The Contains test also ends cycles such as A, B, A.
        for (var i = reactions.Count - 1; i >= 0; i--)
        {
            var next = reactions[i] == null ? null : reactions[i].chainedTapReaction;
            for (; next != null && !reactions.Contains(next); next = next.chainedTapReaction)
                reactions.Add(next);
        }
    }

    public static bool CouldStartReactions(List<TapReaction> reactions)
    {
        ExpandWithChainedTapReactions(reactions);
        // TrueForAll is true for an empty list, hence the test of Count.
        return reactions.Count > 0 && reactions.TrueForAll(static one => one == null || one.CouldStartReaction());
    }

    public static void StartReactions(List<TapReaction> reactions, Vector2 hitPt)
    {
        ExpandWithChainedTapReactions(reactions);
        foreach (var reaction in reactions.Where(static one => one != null))
            reaction.StartReaction(hitPt);
    }

    public abstract bool CouldStartReaction();

    public abstract void StartReaction(Vector2 hitPt);
}
