/*
 * Checks what copying a tree of scene objects takes along. References into the tree are turned to
 * the matching parts of the copy, references to the outside stay as they are, and records, arrays
 * and structs are duplicated so that neither side can change the other. Fields that are not
 * authored data keep their defaults. The copy is made by CopyAsDraft or Copy and then compared
 * with its source.
 */
using System.Numerics;

namespace Marrowick.Engine.Tests;

public sealed class TreeCopierTests : EngineTest
{
    [Fact]
    public void A_copy_owns_its_values_and_points_into_itself()
    {
        var outside = SceneObject.Draft("Outside").AddComponent<Sample>();
        var source = SceneObject.Draft("Guest");
        source.Tag = "food";
        source.Layer = 5;
        source.Transform.LocalPosition = new Vector3(1, 2, 3);
        var arm = SceneObject.Draft("Arm", source);
        arm.IsActive = false;
        var first = source.AddComponent<Sample>();
        var second = arm.AddComponent<DerivedSample>();
        second.IsEnabled = false;
        first.Number = 7;
        first.Other = second;
        first.Outside = outside;
        // The callback, the entity and the content of the readonly list are set here only to show
        // that they do not arrive in the copy.
        first.Callback = () => { };
        first.Entity = new Thing();
        first.Traits = [new Price { Coins = 5 }];
        first.Fixed.Add(1);
        first.Anyone = second;
        first.Home = arm;
        first.Steps = [new Step { Label = "a", Target = arm }, new LongStep { Label = "b", Length = 4 }];
        first.Place = new Place { Name = "here", Target = second, Marks = [1, 2] };
        // The record points back to the root, which must become the copied root even from inside
        // an object field.
        first.Extra = new LongStep { Length = 9, Target = source };
        first.Grid = [[1, 2], [3]];
        second.Hidden = 5;
        second.Passing = 6;

        var copy = source.CopyAsDraft();

        var copiedArm = Assert.Single(copy.Children);
        Assert.Equal(
            ("Guest", "food", 5, "Arm", false), (copy.Name, copy.Tag, copy.Layer, copiedArm.Name, copiedArm.IsActive));
        Assert.Equal(new Vector3(1, 2, 3), copy.Transform.LocalPosition);
        var a = copy.GetComponent<Sample>()!;
        var b = copiedArm.GetComponent<DerivedSample>()!;
        // Hidden is private but authored and arrives as 5; Passing was 6 but has no attribute, so
        // it is 0.
        Assert.Equal((7, 5, 0, false), (a.Number, b.Hidden, b.Passing, b.IsEnabled));
        Assert.Same(b, a.Other);
        Assert.Same(b, a.Anyone);
        Assert.Same(copiedArm, a.Home);
        Assert.Same(outside, a.Outside);
        Assert.Null(a.Callback);
        Assert.Null(a.Entity);
        Assert.Empty(a.Fixed);
        Assert.Same(copiedArm, a.Steps[0].Target);
        Assert.Same(b, a.Place.Target);
        Assert.Equal(9, ((LongStep)a.Extra!).Length);
        Assert.Same(copy, ((LongStep)a.Extra).Target);

        ((Price)a.Traits[0]).Coins++;
        // From here on the copy is changed, and the source must still show b, 1 and 1.
        a.Steps[1].Label = "changed";
        a.Place.Marks[0] = 100;
        a.Grid[0][0] = 100;
        Assert.Equal(("b", 1, 1), (first.Steps[1].Label, first.Place.Marks[0], first.Grid[0][0]));
        Assert.Equal((5, 6), (((Price)first.Traits[0]).Coins, ((Price)a.Traits[0]).Coins));
        // The list is declared with Step, so this proves that the actual class was kept.
        Assert.Equal(4, Assert.IsType<LongStep>(a.Steps[1]).Length);
    }

    [Fact]
    public void A_record_that_holds_itself_is_an_exception_and_no_crash()
    {
        var source = SceneObject.Draft("Knot");
        var loop = new Knot();
        // The record is its own Next, so copying it by value never reaches an end. The expected
        // exception comes before the stack runs out and can be caught, unlike a stack overflow.
        loop.Next = loop;
        source.AddComponent<Sample>().Extra = loop;

        Assert.Throws<InsufficientExecutionStackException>(source.CopyAsDraft);
    }

    [Fact]
    public void What_is_about_to_die_is_not_copied()
    {
        var source = SceneObject.Create("Tray");
        // Destroy only marks the object and leaves it in the tree for now, so the copier itself
        // has to pass over it; the component below is treated alike.
        SceneObject.Create("Old", source).Destroy();
        SceneObject.Create("New", source);
        source.AddComponent<Sample>().Destroy();

        var copy = source.Copy();

        Assert.Equal("New", Assert.Single(copy.Children).Name);
        Assert.Null(copy.GetComponent<Sample>());
    }

    /// <summary>
    /// Neither a component nor a scene object, so it is copied as a value and not kept as a
    /// reference.
    /// </summary>
    private sealed class Knot
    {
        public Knot? Next;
    }
}
