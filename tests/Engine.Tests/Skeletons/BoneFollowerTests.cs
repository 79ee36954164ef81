/*
 * Checks that a BoneFollower takes over the place and direction of a bone, also when the figure is
 * mirrored. One figure with an arm and a hand is stepped through three states, and one follower is
 * its child while a later one stands outside it.
 */
using System.Numerics;

namespace Marrowick.Engine.Tests;

public class BoneFollowerTests : EngineTest
{
    [Fact]
    public void A_thing_stays_in_the_hand_that_moves_also_when_the_figure_is_mirrored()
    {
        var draft = new SkeletonDraft().Bone("arm", "", new Vector2(1, 2)).Bone("hand", "arm", new Vector2(3, 0));
        draft.Clip("Lift").Turn("arm", (0, 90));
        var figure = SceneObject.Create("figure").AddComponent<SkeletonRenderer>();
        figure.Data = draft.Finish();
        figure.Initialise(overwrite: true);
        var thing = SceneObject.Create("thing", figure.SceneObject).AddComponent<BoneFollower>();
        (thing.Source, thing.Bone) = (figure, "hand");
        Step();
        // The hand lies 3 to the right of the arm at (1, 2).
        AssertAt(new Vector3(4, 2, 0), Vector3.UnitX);

        figure.State!.SetAnimation(0, "Lift", loop: false);
        figure.Transform.LocalScale = new Vector3(-1, 1, 1);
        Step();
        // With the arm turned by 90 degrees the hand is at (1, 5), and the mirrored figure puts it
        // at -1.
        AssertAt(new Vector3(-1, 5, 0), Vector3.UnitY);

        var other = SceneObject.Create("other").AddComponent<BoneFollower>();
        (other.Source, other.Bone) = (figure, "hand");
        Step();
        // Turned by 90 degrees, up would point to the left, and mirroring makes it the right. The
        // follower outside has no mirrored parent to inherit this from, yet must show the same.
        AssertNear(Vector3.UnitX, thing.Transform.VectorToWorld(Vector3.UnitY));
        AssertNear(thing.Transform.VectorToWorld(Vector3.UnitY), other.Transform.VectorToWorld(Vector3.UnitY));

        void AssertAt(Vector3 place, Vector3 right)
        {
            AssertNear(place, thing.Transform.Position);
            AssertNear(right, thing.Transform.VectorToWorld(Vector3.UnitX));
        }
    }

    private static void AssertNear(Vector3 expected, Vector3 found) =>
        Assert.Equal(0, Vector3.Distance(expected, found), 0.001f);
}
