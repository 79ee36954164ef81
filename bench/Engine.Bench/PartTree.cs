/*
 * Builds an unplaced tree of drafts for the benchmarks that write, copy and load objects. Build
 * picks the parent of each object, and Fill adds the components and links each view to the one
 * made before it. The references therefore cross from branch to branch, and some steps point back
 * at their own object.
 */
using System.Numerics;

namespace Marrowick.Engine.Bench;

/// <summary>Tree of 200 objects with three components each and references between them.</summary>
internal static class PartTree
{
    private const int Objects = 200;

    public static SceneObject Build()
    {
        var root = SceneObject.Draft("Root");
        var parent = root;
        var previous = Fill(root, null);
        // Every tenth object starts again at the root: 1 to 9 form the first chain, 10 to 19 the
        // next, and 190 to 199 the last.
        for (var i = 1; i < Objects; i++)
        {
            // Twenty branches with up to ten levels.
            parent = SceneObject.Draft("Part", i % 10 == 0 ? root : parent);
            previous = Fill(parent, previous);
        }
        return root;
    }

    private static PartView Fill(SceneObject part, PartView? previous)
    {
        part.Transform.LocalPosition = new Vector3(1, 2, 0);
        var view = part.AddComponent<PartView>();
        view.Previous = previous;
        view.Steps = [new PartStep { Name = "Grow", Length = 0.5f }, new PartStep { Name = "Shrink", Target = part }];
        part.AddComponent<PartSprite>().Sprite = "counter";
        part.AddComponent<PartSound>().Owner = view;
        return view;
    }
}
