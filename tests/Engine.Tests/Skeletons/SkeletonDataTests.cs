/*
 * Stores a small skeleton figure in a bundle, loads it again and checks that nothing was lost. The
 * test builds a draft that has a skin, a mix time, bone turns, a picture change, a draw order and
 * an event, then compares a few loaded values directly. Play covers the rest by running the
 * written and the loaded figure through the same steps and returning what each frame showed.
 */
using System.Numerics;

namespace Marrowick.Engine.Tests;

public class SkeletonDataTests : EngineTest
{
    [Fact]
    public void A_stored_figure_moves_as_it_was_written()
    {
        var folder = Directory.CreateTempSubdirectory("marrowick").FullName;
        var content = new ContentWriter();
        var hat = new Sprite(new Texture(1, 1, new PackedColour[1]), new Rect(0, 0, 1, 1), default) { Name = "hat" };
        content.Bundle("bundle_figures").Add("atlas", new SpriteAtlas([hat]));
        var draft = new SkeletonDraft().Bone("body", "").Bone("head", "body", new Vector2(0, 1))
            .Slot("hat", "head").Slot("face", "head").Picture("hat", "cap", hat, "summer").Mix("Nod", "Nod", 70);
        draft.Loop("Nod", 600).Turn("head", (0, 0), (200, 12.5f, Ease.OutBack), (700, -3))
            .Show("hat", (300, "cap")).Order(300, "face", "hat").Call(250, "nod", 2, "deep");
        var written = content.Bundle("bundle_figures").Add("figure", draft.Finish());
        content.Save(folder);

        var read = Host.Bundles.OpenNow(Path.Combine(folder, "bundle_figures"))!.Load<SkeletonData>("figure")!;
        Directory.Delete(folder, recursive: true);
        Assert.Equal("hat", read.FindSkin("summer")!.Find(0, "cap")!.Sprite!.Name);
        // The draft takes times in milliseconds and the data gives seconds, so 70 becomes 0.07.
        Assert.Equal(0.07f, read.GetMix("Nod", "Nod"));
        // Slots are numbered as they were added, hat 0 and face 1, so the order "face", "hat" is
        // stored as 1, 0.
        Assert.Equal([1, 0], read.Clips[0].Orders[0].Slots);
        var (before, after) = (Play(written), Play(read));
        Assert.Equal(before.Select(frame => frame.News), after.Select(frame => frame.News));
        Assert.All(before.Zip(after), pair => Assert.Equal(pair.First.Angle, pair.Second.Angle, 0.001f));
    }

    private static List<(float Angle, string News)> Play(SkeletonData data)
    {
        var state = new AnimationState(new Skeleton(data));
        var news = "";
        state.Happened += (_, told) => news += $"{told.Event} {told.Number} {told.Text};";
        state.SetAnimation(0, "Nod", loop: true);
        var frames = new List<(float, string)>();
        // Thirty steps of 0.05 s make 1.5 s, enough for the clip to loop more than once. The text
        // in news only grows, so each frame holds all events up to then, and one that comes a
        // frame late is noticed.
        for (var frame = 0; frame < 30; frame++)
        {
            state.Update(0.05f);
            frames.Add((state.Skeleton[1, SkeletonValue.Angle], news));
        }
        return frames;
    }
}
