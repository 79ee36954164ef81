using System.Numerics;

namespace Marrowick.Engine.Tests;

public class LabelTests : CanvasTest
{
    [Fact]
    public void A_changed_material_is_seen_in_the_next_picture()
    {
        SceneObject.Create("camera").AddComponent<Camera>();
        var material = new Material("rare", Shader.Parse("Text"));
        var onCanvas = SceneObject.Create("label", AddCanvas().SceneObject).AddComponent<Label>();
        (onCanvas.Material, onCanvas.Block.Font, onCanvas.Text) = (material, SampleFont.Make(), "a");
        var inWorld = SceneObject.Create("label").AddComponent<WorldLabel>();
        (inWorld.Material, inWorld.Block.Font, inWorld.Text) = (material, SampleFont.Make(), "a");
        Step();
        Assert.Equal(["rare:1", "rare:1"], Window.Drawn.Select(drawn => drawn.Materials));

        material.Set("_OutlineWidth", 0.1f);
        Step();
        Assert.Equal(["rare:2", "rare:2"], Window.Drawn.Select(drawn => drawn.Materials));
    }

    [Fact]
    public void A_text_follows_the_rectangle_of_its_label()
    {
        var label = SceneObject.Create("label", AddCanvas().SceneObject).AddComponent<Label>();
        var block = label.Block;
        (block.Font, block.Size, block.Text) = (SampleFont.Make(), 10, "one two");
        label.Transform.Size = new Vector2(100, 20);
        Assert.Equal(1, block.Lines.Length);
        label.Transform.Size = new Vector2(20, 20);
        Assert.Equal(2, block.Lines.Length);
    }

    [Fact]
    public void A_text_in_the_world_fits_itself_into_its_small_room()
    {
        var label = SceneObject.Create("label").AddComponent<WorldLabel>();
        label.Size = new Vector2(1, 1);
        (label.Block.Font, label.Block.FitsArea, label.Text) = (SampleFont.Make(), true, "coffee");
        // Six letters at half size.
        Assert.Equal(0.33f, label.Block.Size, 0.001f);
    }
}
