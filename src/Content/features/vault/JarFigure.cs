/*
 * Drafts the jar's skeleton: one picture on a bone that stands on the floor, a skin for each
 * filling state, two idle loops and two bounces.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Jar that wobbles when it is touched or something falls into it. Its skins show how full it is.</summary>
internal static class JarFigure
{
    private const string Jar = "jar";

    public static SkeletonData Make(Artwork art)
    {
        var figure = new SkeletonDraft { UsualMix = 60 }
            .Bone("floor", "").Bone(Jar, "floor").Slot(Jar, Jar, art.SpriteOf("jar-start"));
        // The skin and the drawing share the look's name, so a new look needs a drawing called
        // "jar-" plus that name.
        foreach (var look in new[] { VaultEventManager.FillingLook, VaultEventManager.ReadyLook, VaultEventManager.FullLook })
            figure.Picture(Jar, Jar, art.SpriteOf($"jar-{look}"), skin: look);
        foreach (var idle in new[] { "Idle2", "Idle3" })
            figure.Loop(idle, 2400).Squash(Jar, (0, Vector2.One), (1200, new(0.985f, 1.02f)));
        // Ends at scale 1 and angle 0, where it began, so the jar comes to rest undistorted.
        figure.Clip("FillBounce1")
            .Squash(Jar, (0, Vector2.One), (90, new(1.08f, 0.9f)), (240, new(0.95f, 1.07f)), (420, Vector2.One))
            .Turn(Jar, (0, 0), (120, -5), (260, 4), (420, 0));
        figure.Clip("FillBounce2")
            .Squash(Jar, (0, Vector2.One), (70, new(1.1f, 0.88f)), (200, new(0.94f, 1.08f)), (360, Vector2.One));
        return figure.Finish();
    }
}
