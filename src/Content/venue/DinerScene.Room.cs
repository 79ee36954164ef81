/*
 * Paints the still backdrop of the diner and sets the animated cook into it. AddRoom hangs
 * everything below one root, and the order of its calls is the order of depth: walls, fittings,
 * cook, counter. Paint and AddCook both take the sorting order from the number of children the
 * root has by then, so moving a call or a row changes what covers what.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed partial class DinerScene
{
    /// <summary>From back to front. Some are seen only on screens wider than 16 by 9.</summary>
    private static readonly (string Drawing, float X, float Y, float Scale)[] s_Fittings =
    [
        ("diner-sunlight", 540, 560, 1), ("diner-rug", 850, 716, 0.92f), ("diner-carpet", 160, 444, 1),
        ("diner-window-boat", 330, 266, 1), ("diner-window-lighthouse", 492, 257, 1),
        ("diner-doorway", 160, 444, 1),
        ("diner-frame-wide", 636, 145, 1), ("dish-fish", 636, 145, 0.44f),
        ("diner-frame-square", 743, 163, 1), ("dish-sundae", 743, 163, 0.5f),
        ("diner-board", 1470, 160, 1), ("dish-soup", 1470, 160, 0.42f), ("diner-shelf", 1281, 206, 1),
        ("diner-lifebuoy", -140, 206, 0.85f), ("diner-frame-wide", -248, 230, 1), ("dish-cake", -248, 230, 0.44f),
        ("diner-window-boat", 1796, 308, 1),
        ("diner-plant", 618, 396, 1), ("diner-plant", 1790, 510, 1.1f), ("diner-plant", -180, 490, 1.15f),
        ("diner-plant", 1500, 980, 1.1f), ("diner-plant", -196, 900, 1.3f),
        ("diner-hatch", 977, 290, 1), ("diner-tickets", 914, 172, 0.94f),
    ];

    private static readonly (string Drawing, float X, float Y, float Scale)[] s_Entrance =
        [("diner-door", 98, 446, 1), ("diner-awning", 160, 112, 1)];

    private static readonly (string Drawing, float X, float Y, float Scale)[] s_Counter =
        [("diner-counter", 1100, 450, 1), ("diner-till", 1482, 366, 0.84f)];

    /// <summary>All that lies behind the people, whatever they do.</summary>
    private void AddRoom()
    {
        var back = Root("Room");
        var layers = back.AddComponent<SortingGroup>();
        // The room sorts as one in this layer, so the orders given below count only among its own
        // children.
        layers.SortingLayer = SortingLayer.Named("World BG");
        Paint(back, ("diner-room", Width / 2, Height / 2, 1));
        // The same drawing about the same middle, mirrored by the -1. Paint sets a scale of its
        // own, so this has to come after it.
        Paint(back, ("diner-room", Width / 2, Height / 2, 1)).Transform.LocalScale = new Vector3(-1, 1, 1);
        foreach (var fitting in s_Fittings)
            Paint(back, fitting);
        AddCook(back);
        foreach (var fitting in s_Counter)
            Paint(back, fitting);
    }

    /// <summary>In front of all that the group has so far.</summary>
    private SceneObject Paint(SceneObject group, (string Drawing, float X, float Y, float Scale) thing)
    {
        // The counter at (1100, 450) lands 300 pixels right of the middle and 50 above it, before
        // the division into world units.
        var made = Child(thing.Drawing, group, At(new Vector2(thing.X, thing.Y)));
        made.Transform.LocalScale = new Vector3(thing.Scale, thing.Scale, 1);
        var renderer = made.AddComponent<SpriteRenderer>();
        (renderer.Sprite, renderer.SortingOrder) = (room.SpriteOf(thing.Drawing), group.Children.Count);
        return made;
    }

    private void AddCook(SceneObject back)
    {
        var cook = Child("Cook", back, At(s_Cook)).AddComponent<SkeletonAnimation>();
        cook.Data = content.Bundle("bundle_characters").Get<SkeletonData>("cook_skeleton");
        // Six of the nine steps are cooking; after the last, loopSequence starts the row again.
        cook.m_StateSequence =
            ["Idle", "Cooking", "Cooking", "Cooking", "Cooking", "Ready", "Idle", "Cooking", "Cooking"];
        // Without a name nothing begins, not even a row.
        cook.m_AnimationName = cook.m_StateSequence[0];
        (cook.playSequence, cook.loopSequence, cook.SortingOrder) = (true, true, back.Children.Count);
    }
}
