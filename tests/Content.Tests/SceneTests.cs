/*
 * Checks the scenes in two ways. Two tests open the scenes of the host's bundles one after another
 * and look for faults, small buttons and competing main buttons. The other two draft a window in
 * memory, put it into a ContentWriter and expect one exact error from the report run on it.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content.Tests;

public sealed class SceneTests : ContentTest
{
    private IEnumerable<string> Scenes => Host.Bundles.All.Prepend(Host.Bundles.BuiltIn).SelectMany(b => b.Scenes);

    [Fact]
    public void Every_scene_opens_and_runs_without_a_fault()
    {
        // An empty list would let the loop pass without opening anything.
        Assert.NotEmpty(Scenes);
        foreach (var scene in Scenes)
        {
            Open(scene);
            Step(30);
        }
    }

    [Fact]
    public void Windows_show_one_main_button_and_all_buttons_are_large_enough_to_hit()
    {
        // Has to be a constant, because the pattern below does not accept a variable.
        const float least = 42;
        foreach (var scene in Scenes)
        {
            Open(scene);
            // Inactive buttons are included, since windows that are closed at the start must keep
            // the rule too.
            foreach (var button in Host.Scenes.Active!.FindAll<Button>(withInactive: true))
            {
                var area = button.SceneObject.FindBelow<TouchArea>(withInactive: true);
                Assert.True(area != null, $"{button.SceneObject} in {scene} has no touch area.");
                var size = area.Transform.Size;
                Assert.True(size is { X: >= least, Y: >= least }, $"{button.SceneObject} in {scene} is small: {size}");
            }
            foreach (var paper in Host.Scenes.Active.FindAll<Image>(withInactive: true).Where(i => Shows(i, "panel")))
            {
                // The count starts from the parent of the paper, so buttons lying beside the paper
                // are found as well. No green button is fine, two are not.
                var panel = paper.SceneObject.Parent!;
                var main = panel.FindAllBelow<Image>().Count(image => Shows(image, "button-green"));
                Assert.True(main <= 1, $"{panel} in {scene} has {main} green buttons.");
            }
        }
    }

    [Fact]
    public void A_part_that_was_forgotten_is_named()
    {
        var window = SceneObject.Draft("Window", transform: new CanvasTransform());
        // The sheet is set and the group is left out, so exactly one field is missing.
        window.AddComponent<WindowShade>().m_Sheet = window.AddComponent<Image>();
        var content = new ContentWriter();
        content.Bundle("windows").AddScene("Window", window);

        ExpectError("Window: WindowShade.m_Group of Window is not set.");
        UnsetFields.Report(content);
    }

    [Fact]
    public void An_object_that_can_only_be_shown_has_something_to_show()
    {
        var window = SceneObject.Draft("Window", transform: new CanvasTransform());
        window.AddComponent<WindowMotion>().m_Cover = SceneObject.Draft("Cover", window);
        // Bubbles is as empty as Cover, yet the expected error names Cover alone.
        window.AddComponent<MessageBubblePool>().m_BubbleParent = SceneObject.Draft("Bubbles", window);
        var content = new ContentWriter();
        content.Bundle("windows").AddScene("Window", window);

        ExpectError("Window: Cover is empty, so WindowMotion.m_Cover never shows anything.");
        EmptyObjects.Report(content);
    }

    /// <summary>
    /// Compares the start of the name, so variants of a drawing count too. An image without a
    /// sprite shows nothing.
    /// </summary>
    private static bool Shows(Image image, string drawing) =>
        image.Sprite != null && image.Sprite.Name.StartsWith(drawing, StringComparison.Ordinal);
}
