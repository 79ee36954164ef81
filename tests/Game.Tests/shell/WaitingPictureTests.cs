/*
 * Checks two pictures that change over time: a loading wheel and an image that cross-fades between
 * sprites. Each test sets the fields by hand, lets frames pass with Step and then reads the
 * opacity of the parts. Percents turns the alpha values into whole percentages, so the fades can
 * be compared as lists.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class WaitingPictureTests : GameTest
{
    [Fact]
    public void The_wheel_stays_dark_for_a_moment_and_then_lights_the_notches_around_its_head()
    {
        var wheel = SceneObject.Create("Wheel").AddComponent<AlphaNotchLoadingWheel>();
        // With a turn speed of 0 the head rests on index 1, so just the delay and the fading in
        // can change the values.
        Image[] notches = [MakeImage(), MakeImage(), MakeImage(), MakeImage()];
        (wheel.m_Notches, wheel.m_TurnSpeed) = (notches, 0);

        Step(3);
        Assert.Equal([0, 0, 0, 0], Percents(notches));
        Step(6);
        Assert.InRange(Percents(notches)[1], 20, 60);
        Step(10);
        Assert.Equal([33, 100, 33, 0], Percents(notches));

        // Fifteen frames carry the head from index 1 to index 3, half way round. The neighbours
        // wrap, so index 0 gets 33 as well as index 2.
        wheel.m_TurnSpeed = 360;
        Step(15);
        Assert.Equal([33, 0, 33, 100], Percents(notches));
    }

    [Fact]
    public void A_new_picture_fades_in_over_the_old_one_also_when_it_comes_before_that_is_whole()
    {
        var image = SceneObject.Draft("Icon").AddComponent<AsyncImageLAF>();
        Image[] slots = [MakeImage(), MakeImage()];
        (image.m_OldImageSlot, image.m_NewImageSlot, image.m_ImageCrossFadeTime) = (slots[0], slots[1], 0.5f);
        image.SceneObject.Enter();
        var (wide, square) = (MakeSprite(20), MakeSprite(10));

        image.SetSprite(wide);
        Step(5);
        var size = slots[1].Transform.Size;
        // The first fade is unfinished here. Its sprite must move to the old slot with its size
        // and full opacity, while the new one starts at 0.
        image.SetSprite(square);
        Assert.Equal((wide, size, square), (slots[0].Sprite, slots[0].Transform.Size, slots[1].Sprite));
        Assert.Equal([100, 0], Percents(slots));

        Step(7);
        Assert.All(Percents(slots), percent => Assert.InRange(percent, 10, 90));
        Step(10);
        Assert.Equal([0, 100], Percents(slots));
    }

    private static Image MakeImage() => SceneObject.Create("Image", null, new CanvasTransform()).AddComponent<Image>();

    private static Sprite MakeSprite(int width) =>
        SpriteUtils.Create(new Texture(width, 10, new PackedColour[width * 10]));

    private static int[] Percents(Image[] images) =>
        [.. images.Select(image => (int)MathF.Round(image.Colour.A * 100))];
}
