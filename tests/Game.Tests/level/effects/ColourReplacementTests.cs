/*
 * Checks how one ReplacementColorFactory recolours sprites and meshes and later gives back what
 * they had. SetEnabled takes a renderer in or lets it go, and Reapply puts the replacement back on
 * those still taken in after something else has changed them. The tests share the factory's field,
 * but xUnit builds a new instance of the class for each test, so options set in one do not reach
 * another.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class ColourReplacementTests : GameTest
{
    private static readonly Colour s_Replacing = new(0.5f, 0.5f, 0.5f);

    private readonly ReplacementColorFactory m_Factory = new() { ReplacementColor = s_Replacing, ExcludesDarker = true };

    [Fact]
    public void What_is_darker_keeps_its_colour_also_when_all_is_coloured_anew()
    {
        // The dark colour lies below 0.5 in its three channels and counts as darker. The green has
        // one channel at 0.8, which is enough to have it replaced.
        var (dark, green) = (new Colour(0.2f, 0.2f, 0.2f, 0.7f), new Colour(0.2f, 0.8f, 0.2f, 0.7f));
        var (left, right) = (Add<SpriteRenderer>(), Add<SpriteRenderer>());
        (left.Colour, right.Colour) = (dark, green);

        Assert.Equal((false, true), (m_Factory.SetEnabled(true, left), m_Factory.SetEnabled(true, right)));
        // A second call must not take the grey for the original colour, or the green could not
        // come back below.
        Assert.True(m_Factory.SetEnabled(true, right));
        right.Colour = Colour.White;
        m_Factory.Reapply();
        Assert.Equal((dark, s_Replacing.WithAlpha(0.7f)), (left.Colour, right.Colour));

        // The dark sprite was refused a new colour above, yet letting it go still returns true.
        Assert.Equal((true, true), (m_Factory.SetEnabled(false, left), m_Factory.SetEnabled(false, right)));
        m_Factory.Reapply();
        Assert.Equal((dark, green), (left.Colour, right.Colour));
        Assert.False(m_Factory.SetEnabled(false, right));
    }

    [Fact]
    public void Colours_can_be_dimmed_so_that_they_can_still_be_told_apart()
    {
        var sprite = Add<SpriteRenderer>();
        sprite.Colour = new Colour(0.2f, 0.8f, 0.2f, 0.7f);
        m_Factory.KeepsHue = true;

        m_Factory.SetEnabled(true, sprite);
        m_Factory.Reapply();

        // Each channel is multiplied by the replacement's 0.5, so 0.8 becomes 0.4, and the alpha
        // of 0.7 stays.
        Assert.Equal(new Colour(0.1f, 0.4f, 0.1f, 0.7f), sprite.Colour);
    }

    [Fact]
    public void A_mesh_is_coloured_by_a_material_of_its_own()
    {
        var shared = new Material("shared") { Colour = Colour.White.WithAlpha(0.5f) };
        var (mesh, other) = (Add<MeshRenderer>(), Add<MeshRenderer>());
        mesh.Material = other.Material = shared;

        m_Factory.SetEnabled(true, mesh);
        // Both meshes start with the same material, so the unchanged second one proves that the
        // first was given its own.
        Assert.Equal((s_Replacing.WithAlpha(0.5f), Colour.White.WithAlpha(0.5f)), (mesh.Material.Colour, other.Material.Colour));
        m_Factory.SetEnabled(false, mesh);
        Assert.Equal(Colour.White.WithAlpha(0.5f), mesh.Material.Colour);
    }

    [Fact]
    public void A_material_without_a_colour_gets_another_shader_if_there_is_one()
    {
        var grey = Shader.Parse("Greyscale");
        var flat = Shader.Parse("Recolour");
        var mesh = Add<MeshRenderer>();
        mesh.Material = new Material("grey", grey);
        Assert.False(m_Factory.SetEnabled(true, mesh));

        m_Factory.ReplacementShader = flat;
        m_Factory.SetEnabled(true, mesh);
        m_Factory.Reapply();
        Assert.Equal((flat, s_Replacing), (mesh.Material.Shader, mesh.Material.Colour));
        // Another frame is shown with its own material.
        mesh.Material = new Material("grey", grey);
        // The new material arrives after SetEnabled, so only Reapply can give it the flat shader.
        m_Factory.Reapply();
        Assert.Equal(flat, mesh.Material.Shader);

        m_Factory.SetEnabled(false, mesh);
        m_Factory.Reapply();
        Assert.Equal(grey, mesh.Material.Shader);
    }

    private static T Add<T>() where T : Component, new() => SceneObject.Create("Thing").AddComponent<T>();
}
