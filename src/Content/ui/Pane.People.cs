using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>People who stand beside a window and belong to what it says.</remarks>
internal partial class Pane
{
    /// <summary>Lets somebody stand on a rug beside the window, which moves aside. Comes before <see cref="Column"/>.</summary>
    public void Host(PersonContent person, string movement)
    {
        MakeRoomForHost();
        var figure = AddVisitor(person.Skeleton, movement, null, 1);
        (person as GuestContent)?.Dress(figure);
    }

    /// <summary>Lets Nell stand there, in the clothes that the player has chosen.</summary>
    /// <inheritdoc cref="Nell"/>
    public void HostNell(ContentBuild build, string? thing = null, float scale = 1)
    {
        MakeRoomForHost();
        Nell(build, NellMovements.Presenting, thing, scale);
    }

    /// <summary>
    /// The same for windows that can open before the town, where she has no other clothes: a gull stands in for her then.
    /// </summary>
    /// <inheritdoc cref="Nell"/>
    public void HostNellAnywhere(ContentBuild build, string thing, float scale = 1)
    {
        MakeRoomForHost();
        var nell = AddVisitor(build.Get<NellContent>().Greeting, NellMovements.Presenting, thing, scale).Parent!;
        var place = nell.Parent!;
        var gull = Point("Gull", 0, 0);
        gull.Object.SetParent(place, keepWorld: false);
        gull.Hang(new Vector2(0.5f), default);
        gull.Picture("gull-stand", -24, 4, 2.3f);
        gull.Picture(thing, 132, -112, scale);
        var choice = place.AddComponent<UsualClothesOnly>();
        (choice.m_Nell, choice.m_Other) = ([nell], gull.Object);
    }

    /// <summary>Moves a window aside for <see cref="Nell"/>, who differs in its states.</summary>
    public void MakeRoomForHost() => Transform.AnchoredPosition += new Vector2(110, 0) * Unit;

    /// <param name="thing">Drawing in the hand that points to the window; null for none.</param>
    /// <param name="scale">Scale of this drawing.</param>
    public void Nell(ContentBuild build, string movement, string? thing = null, float scale = 1) =>
        NellContent.Dress(AddVisitor(build.Get<NellContent>().Skeleton, movement, thing, scale));

    /// <returns>Figure. Its parent also has the thing in the hand.</returns>
    private SceneObject AddVisitor(SkeletonData person, string movement, string? thing, float scale)
    {
        const float size = 1.56f, left = 146;
        var place = Point("Host", 0, 0);
        place.Hang(Vector2.Zero, new Vector2(-left, -12));
        place.Picture("host-rug", 0, 0);
        var all = place.Point("Person", 0, 0);
        var figure = all.Point("Figure", 0, 0, size).Object.AddComponent<SkeletonGraphic>();
        (figure.Data, figure.StartingAnimation, figure.StartingLoop, figure.TakesRays) = (person, movement, true, false);
        if (thing is not null)
        {
            var held = all.Point("Held", 0, 0);
            held.Picture(thing, 4, -26, scale);
            var hand = held.Object.AddComponent<BoneFollower>();
            (hand.Source, hand.Bone, hand.Turns) = (figure, "far-hand", false);
        }
        return figure.SceneObject;
    }
}
