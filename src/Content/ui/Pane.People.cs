using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Content;

/// <remarks>People who stand beside a window and belong to what it says.</remarks>
internal partial class Pane
{
    /// <summary>Lets somebody stand on a rug beside the window, which moves aside. Comes before <see cref="Column"/>.</summary>
    /// <inheritdoc cref="Visitor"/>
    public void Host(SkeletonData person, string movement, string? thing = null, float scale = 1)
    {
        MakeRoomForHost();
        Visitor(person, movement, thing, scale);
    }

    /// <summary>Moves a window aside for a <see cref="Visitor"/> who only comes in one of its states.</summary>
    public void MakeRoomForHost() => Transform.AnchoredPosition += new Vector2(110, 0) * Unit;

    /// <param name="thing">Drawing in the hand that points to the window; null for none.</param>
    /// <param name="scale">Scale of this drawing.</param>
    public void Visitor(SkeletonData person, string movement, string? thing = null, float scale = 1)
    {
        const float size = 1.56f, left = 146;
        var place = Point("Host", 0, 0);
        place.Hang(Vector2.Zero, new Vector2(-left, -12));
        place.Picture("host-rug", 0, 0);
        var figure = place.Point("Figure", 0, 0, size).Object.AddComponent<SkeletonGraphic>();
        (figure.Data, figure.StartingAnimation, figure.StartingLoop, figure.TakesRays) = (person, movement, true, false);
        if (thing is null)
            return;
        var held = place.Point("Held", 0, 0);
        held.Picture(thing, 4, -26, scale);
        var hand = held.Object.AddComponent<BoneFollower>();
        (hand.Source, hand.Bone, hand.Turns) = (figure, "far-hand", false);
    }
}
