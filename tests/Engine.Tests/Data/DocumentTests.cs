/*
 * Checks that trees of scene objects turn into short JSON text and back, and how misfits in either
 * direction are reported. Write and Read wrap DocumentWriter and DocumentReader with lookups that
 * answer null, so a reference resolves only inside the trees at hand. Read creates the trees, then
 * fills them, and only then hands out the roots. Data that does not fit is a reported error, which
 * a test announces with ExpectError before it reads; a document with nothing readable and a tree
 * that cannot be written are exceptions.
 */
using System.Numerics;
using System.Text;

namespace Marrowick.Engine.Tests;

public sealed class DocumentTests : EngineTest
{
    /// <summary>
    /// Class names in a document are looked up here, so the table needs the engine's assembly for
    /// names like Transform and the test assembly for Sample, Bell and the rest.
    /// </summary>
    private static readonly ClassTable s_Classes = new([typeof(EngineHost).Assembly, typeof(Sample).Assembly]);

    [Fact]
    public void A_document_is_short_stable_text()
    {
        var menu = SceneObject.Draft("Menu");
        menu.Layer = 5;
        menu.Transform.LocalPosition = new Vector3(1, 2.5f, 0);
        var close = SceneObject.Draft("Close", menu);
        close.IsActive = false;
        // This second child shares the name Close on purpose: a path to it must carry a number,
        // while the first one is plain Menu/Close.
        SceneObject.Draft("Close", menu).AddComponent<Sample>().IsEnabled = false;
        var sample = close.AddComponent<Sample>();
        sample.Other = menu.Children[1].GetComponent<Sample>();
        sample.Home = close;
        // A LongStep in a list of Step has to be written with its $class, or reading could only
        // make a Step of it. The label holds quotes, angle brackets and umlauts to show that only
        // the quotes are escaped.
        sample.Steps = [new LongStep { Label = "Grüße \"<1>\"", Length = 0.1f }];
        // The field is declared as object, so the number is wrapped with its class: 2f becomes
        // Single with $value 2.
        sample.Extra = 2f;

        // Fields that keep their defaults are left out: Number is still 3 and does not appear, and
        // the children's unmoved Transforms are missing too. An object that is short enough stays
        // on one line.
        Assert.Equal("""
            {
              "$objects": [
                {
                  "Name": "Menu",
                  "Layer": 5,
                  "$components": [{"$class": "Transform", "m_Position": "1 2.5 0"}],
                  "$children": [
                    {
                      "Name": "Close",
                      "IsActive": false,
                      "$components": [
                        {
                          "$class": "Sample",
                          "Other": {"$ref": "Menu/Close#2:Sample"},
                          "Home": {"$ref": "Menu/Close"},
                          "Steps": [{"$class": "LongStep", "Label": "Grüße \"<1>\"", "Length": 0.1}],
                          "Extra": {"$class": "Single", "$value": 2}
                        }
                      ]
                    },
                    {"Name": "Close", "$components": [{"$class": "Sample", "m_IsEnabled": false}]}
                  ]
                }
              ]
            }
            """, Write(menu));
    }

    [Fact]
    public void What_was_written_reads_back_the_same()
    {
        var root = SceneObject.Draft("Root");
        root.Tag = "food";
        var values = root.AddComponent<EveryValue>();
        values.Flag = true;
        values.Large = long.MinValue;
        values.Small = float.Epsilon;
        values.Endless = float.NegativeInfinity;
        values.Exact = 1.0 / 3;
        values.Text = "line\nbreak \u0001 \ud83c\udf70";
        // The field starts as "something", so null has to be written out; if it were skipped like
        // a default, the old text would come back.
        values.Nothing = null;
        values.Days = DayChoice.Monday | DayChoice.Friday;
        values.Maybe = 4;
        values.Flat = new Vector2(-1, 0.1f);
        values.Deep = new Vector4(1, 2, 3, 4);
        values.Mark = new TextMark("a", 7);
        values.Tint = new Colour(1, 0.2f, 0, 0.4f);
        values.Area = new Rect(1, 2, 3, 4);
        values.Room = new Box(Vector3.Zero, Vector3.One);
        // Sets the highest and the lowest of the 32 bits, so a detour through a signed or a less
        // exact number would show.
        values.Layers = new LayerMask(0x80000001);
        values.Sheet = SortingLayer.Named("TopUI");
        values.Flight = new Curve(new CurveKey(0.5f, 1, 2, -3));
        // The second place is a default struct, whose Name and Marks are null, and the first
        // refers back to the component that holds it.
        values.Places = [new Place { Name = "x", Target = values, Marks = [1, 2] }, default];
        // With object as element type, the text itself must tell an int 1 from a long 2 and a
        // double 1.5.
        values.Anything = [1, 2L, 1.5, "text", true, null, new LongStep { Length = 3 }, root, new Vector3(1, 2, 3)];
        var text = Write(root);

        var copy = Assert.Single(Read(text));

        // Writing the copy again compares all written fields at once. The checks below catch what
        // this cannot: a value that is lost in the same way in both texts.
        Assert.Equal(text, Write(copy));
        var read = copy.GetComponent<EveryValue>()!;
        Assert.Equal(
            (values.Text, null, values.Days, values.Endless),
            (read.Text, read.Nothing, read.Days, read.Endless));
        Assert.Equal((values.Tint, values.Area, values.Room), (read.Tint, read.Area, read.Room));
        Assert.Equal((values.Layers, values.Sheet, values.Mark), (read.Layers, read.Sheet, read.Mark));
        Assert.Equal(values.Flight.Keys, read.Flight.Keys);
        // References must lead to the new objects, not to those that were written.
        Assert.Same(read, read.Places[0].Target);
        Assert.Same(copy, read.Anything[7]);
        // The first six entries are plain values that can be compared directly; entry 7 is the
        // root, compared by identity above.
        Assert.Equal([1, 2L, 1.5, "text", true, null], read.Anything[..6]);
    }

    [Theory]
    [InlineData(""" "$class": "Sampel", "Number": 1 """, "Root: there is no class Sampel")]
    [InlineData(""" "$class": "LongStep" """, "Root: \"LongStep\" is no Component")]
    [InlineData(""" "$class": "Sample", "Nummer": 1, "Number": 8 """,
        "Sample on Root.Nummer: Sample has no such field")]
    [InlineData(""" "$class": "Sample", "Grid": [[1], [2, "x"]], "Number": 8 """,
        "Sample on Root.Grid[1][1]: \"x\" is no Int32")]
    [InlineData(""" "$class": "Sample", "Home": {"$ref": "Root/Gone"}, "Number": 8 """,
        "Sample on Root.Home: its target")]
    [InlineData(""" "$class": "Sample", "Home": {"$ref": "Root:Transform"}, "Number": 8 """, "is no SceneObject")]
    [InlineData(""" "$class": "Sample", "Home": {"$asset": "bundle_x/template/Coin"}, "Number": 8 """,
        "Sample on Root.Home: its target")]
    [InlineData(""" "$class": "Sample", "Steps": [{"$class": "Sample"}, {"Label": 5}], "Number": 8 """,
        "Steps[0]: \"Sample\" is no Step", "Steps[1].Label: 5 is no String")]
    [InlineData(""" "$class": "Sample", "Steps": 5, "Extra": {"$class": "Int32", "$value": {}}, "Number": 8 """,
        "Steps: 5 is no List", "Extra: {} is no Int32")]
    [InlineData(""" "$class": "Sample", "Extra": {"$class": "Sample"}, "Number": 8 """,
        "Extra: \"Sample\" is no Object")]
    [InlineData(""" "$class": "Sample", "Number": 8, "Grid": [[1, 2 """, "damaged")]
    public void What_does_not_fit_costs_one_line_and_nothing_else(string component, params string[] errors)
    {
        // Only the damaged case leaves off the end of the document, so the JSON stops in the
        // middle of an array.
        var isCut = errors[0] == "damaged";
        // The tested component is followed by a DerivedSample and another root, which show whether
        // reading goes on after the misfit.
        var text = $$"""{"$objects": [{"Name": "First"}, {"Name": "Root", "$components": [{ {{component}} """
            + (isCut ? "" : """ }, {"$class": "DerivedSample"}]}, {"Name": "Last"}]}""");
        foreach (var error in errors)
            ExpectError(error);

        var roots = Read(text);

        // Roots before the damage survive, and so does the one it lies in; Last comes after it and
        // is lost.
        Assert.Equal(isCut ? ["First", "Root"] : ["First", "Root", "Last"], roots.Select(r => r.Name));
        // Number stands behind the misfit in most cases, so 8 proves that the later fields were
        // still read. Where the component itself cannot be made, GetComponent finds the
        // DerivedSample, which is also a Sample and keeps the default 3.
        Assert.Equal(component.Contains("Number\": 8") ? 8 : 3, roots[1].GetComponent<Sample>()!.Number);
        Assert.Equal(isCut, roots[1].GetComponent<DerivedSample>() == null);
    }

    /// <summary>
    /// The text [1] is valid JSON, but its root is no object. ThrowsAny is needed because the JSON
    /// library throws types derived from JsonException.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("PK\u0003")]
    [InlineData("[1]")]
    public void A_document_without_anything_readable_is_an_exception(string text) =>
        Assert.ThrowsAny<System.Text.Json.JsonException>(() => Read(text));

    [Fact]
    public void A_report_is_one_line_however_the_document_is_laid_out()
    {
        // The reference is spread over three lines below, yet the report shows it on one.
        ExpectError("Test: Sample on Root.Home: its target { \"$ref\": \"Gone\" } is missing.");

        Read("""
            {"$objects": [{"Name": "Root", "$components": [{"$class": "Sample", "Home": {
                "$ref": "Gone"
            }}]}]}
            """);
    }

    [Fact]
    public void A_binding_that_cannot_be_read_leaves_the_others_at_work()
    {
        // The first binding fails on its class and is named by its index; the second must still be
        // bound, so Raise rings Note once.
        ExpectError("Rung.m_Bindings[0]: there is no class Odd");

        var bell = Read("""
            {"$objects": [{"Name": "Root", "$components": [{"$class": "Bell", "Rung": {"m_Bindings": [
                {"$class": "Odd"}, {"m_Target": {"$ref": "Root:Bell"}, "m_Method": "Note"}
            ]}}]}]}
            """)[0].GetComponent<Bell>()!;
        bell.Rung.Raise();

        Assert.Equal(["note"], bell.Heard);
    }

    [Fact]
    public void What_cannot_be_written_is_named_with_its_place()
    {
        var root = SceneObject.Draft("Root");
        var sample = SceneObject.Draft("Part", root).AddComponent<Sample>();
        // Stray is a draft outside the tree, so there is neither a path to it nor a bundle that
        // holds it.
        sample.Steps = [new Step { Label = "Go", Target = SceneObject.Draft("Stray") }];

        var stray = Assert.Throws<InvalidOperationException>(() => Write(root));
        // Children[0] has a parent, and only a tree's root can be written on its own.
        var part = Assert.Throws<InvalidOperationException>(() => Write(root.Children[0]));

        Assert.Equal(
            "Test: Steps.Target of Sample on Root/Part refers to Stray, which is in no bundle.", stray.Message);
        Assert.Equal("Test: Root/Part is a part of something else; put a copy there.", part.Message);
    }

    /// <summary>
    /// The name Test opens the messages of the errors that are thrown, and the lookup that answers
    /// null makes each outside reference an error.
    /// </summary>
    private static string Write(params SceneObject[] roots) =>
        Encoding.UTF8.GetString(new DocumentWriter("Test", _ => null).WriteTrees(roots));

    /// <summary>
    /// Fill has to follow CreateTrees, since a reference may point to an object that stands later
    /// in the text, as the one to Menu/Close#2 does.
    /// </summary>
    private static IReadOnlyList<SceneObject> Read(string text)
    {
        var reader = new DocumentReader("Test", s_Classes, _ => null);
        var roots = reader.CreateTrees(DocumentText.Parse(Encoding.UTF8.GetBytes(text), "Test"));
        reader.Fill();
        return roots;
    }
}
