/*
 * Checks that a busy but steady game allocates no memory per frame. The scene holds moving objects
 * with routines, waiting calls, and a canvas with scrolling, masks, tweens, text and an animator.
 * AssertQuietFrames first runs 50 frames to let buffers grow, then measures. Code in the helper
 * components must itself allocate nothing, or the test fails for the wrong reason.
 */
namespace Marrowick.Engine.Tests;

public class QuietFrameTests : EngineTest
{
    [Fact]
    public void A_quiet_frame_allocates_nothing()
    {
        Load(Recorder.Scene("scene"));
        var parent = SceneObject.Create("parent");
        for (var i = 0; i < 200; i++)
            SceneObject.Create("mover", parent).AddComponent<Mover>();
        // Due far beyond the roughly 12 s that the test runs, so the call and the destruction stay
        // pending in every measured frame.
        parent.GetComponent<Transform>()!.CallLater(nameof(ToString), 1000);
        parent.DestroyAfter(1000);
        AddScreen();
        AssertQuietFrames();
    }

    private static void AddScreen()
    {
        var canvas = SceneObject.Create("canvas", transform: new CanvasTransform());
        canvas.AddComponent<Canvas>();
        canvas.AddComponent<CanvasRayCaster>();
        var list = SceneObject.Create("list", canvas).AddComponent<ScrollView>();
        list.SceneObject.AddComponent<ClipRectangle>();
        list.SceneObject.AddComponent<CanvasGroup>();
        // The cast relies on objects made under a canvas object getting a CanvasTransform of their
        // own.
        list.Content = (CanvasTransform)SceneObject.Create("content", list.SceneObject).Transform;
        list.Content.SceneObject.AddComponent<ColumnLayout>();
        list.Content.SceneObject.AddComponent<ImageMask>();
        for (var i = 0; i < 20; i++)
        {
            var button = SceneObject.Create("button", list.Content.SceneObject);
            button.AddComponent<Image>();
            button.AddComponent<Button>();
            // Endless, so the buttons keep changing throughout the measured frames.
            button.Transform.TweenScale(2, 1).RepeatForever(goesBack: true);
        }
        var label = SceneObject.Create("label", canvas).AddComponent<Label>();
        label.Block.Font = SampleFont.Make();
        label.SceneObject.AddComponent<Display>();
        var clip = new ClipDraft(label.SceneObject).Set(label, l => l.Colour.R, (0, 0), (300, 1)).Finish();
        // The way to Dim needs isDim to be true, and Display sets it to false in each frame: the
        // condition is tested again and again but not met.
        label.SceneObject.AddComponent<Animator>().Data = new AnimatorData()
            .AddState("Glow", clip, loops: true).AddState("Dim", new AnimationClip()).OnFlag("isDim", true, "Dim");
    }

    private sealed class Display : Component
    {
        /// <summary>
        /// Made once, since building a text in Frame would allocate. Two of different length make
        /// the label's text change in each frame.
        /// </summary>
        private static readonly string[] s_Texts = ["<b>9</b> coins", "<b>10</b> coins"];

        protected internal override void Frame()
        {
            GetComponent<Label>()!.Text = s_Texts[Runtime.Clock.FrameNumber % 2];
            GetComponent<Animator>()!.SetFlag("isDim", false);
        }
    }

    private sealed class Mover : Component
    {
        protected internal override void Started() => StartRoutine(Run());

        protected internal override void Frame()
        {
            // Reads the world position, which depends on the parent's scale that LateFrame
            // changes, so transforms are worked out anew.
            Transform.LocalPosition += Transform.Position with { X = 1 };
            if (GetComponent<Mover>() != this)
                throw new InvalidOperationException();
        }

        /// <summary>
        /// All 200 movers scale the same parent, which shrinks it to about 0.82 of its size per
        /// frame.
        /// </summary>
        protected internal override void LateFrame() => SceneObject.Parent!.Transform.LocalScale *= 0.999f;

        private static IEnumerator<Wait> Run()
        {
            while (true)
                yield return Wait.Seconds(0.1f);
        }
    }
}
