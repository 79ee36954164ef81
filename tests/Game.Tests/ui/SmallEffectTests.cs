using Marrowick.Engine;

namespace Marrowick.Game.Tests;

/// <summary>
/// Checks small effects and services: shakes, pausing of animators, centring of parts, the game
/// speed and the grouping of device models. Components are mostly made through Make, which fills
/// their fields on a draft and only then loads it as a scene of its own, so that they start with
/// their final settings. Scenes are added to those already loaded, which lets PauseView meet three
/// animators from separate scenes.
/// </summary>
public sealed class SmallEffectTests : GameTest
{
    [Fact]
    public void A_shake_announces_each_of_its_rounds_and_begins_anew_when_it_is_called_again()
    {
        var thing = Make<ShakeGameObject>(shake =>
        {
            // A shake at the start would add rounds of its own to the count.
            shake.m_ShakeOnAwake = false;
            shake.m_RotationShake = new() { m_DisplayObject = shake.Transform, m_ShakeCount = 3, m_Duration = 0.2f };
        });
        var rounds = 0;
        thing.OnRotationShake += () => rounds++;

        thing.DoShake();
        Step(30);
        Assert.Equal(3, rounds);

        thing.DoShake();
        thing.StopShake();
        Step(30);
        // Three rounds of 0.2 s fit into thirty steps. The second shake is stopped right after its
        // start and adds only two announcements, so the sum is 3 + 2 = 5.
        Assert.Equal(5, rounds);
    }

    /// <summary>Objects that did not move before the pause must not move after it.</summary>
    [Fact]
    public void A_pause_freezes_what_moves_and_lets_only_that_go_on()
    {
        var data = new AnimatorData().AddState("turning", new AnimationClip { Length = 1 }, loops: true);
        var (running, off, slow) = (MakeAnimator(1), MakeAnimator(1), MakeAnimator(0));
        off.IsEnabled = false;
        var view = Make<PauseView>(_ => { });

        view.SetPaused(true);
        // The animator with speed 0 does not move, so the pause passes it over and leaves it
        // enabled.
        Assert.Equal((false, false, true), (running.IsEnabled, off.IsEnabled, slow.IsEnabled));
        view.SetPaused(false);
        // Only what the pause itself disabled is enabled again; the one that was off before stays
        // off.
        Assert.Equal((true, false, true), (running.IsEnabled, off.IsEnabled, slow.IsEnabled));

        Animator MakeAnimator(float speed) => Make<Animator>(animator => (animator.Data, animator.Speed) = (data, speed));
    }

    [Fact]
    public void A_union_of_parts_is_centred_on_where_the_object_was_made()
    {
        var (even, odd) = (MakeCentred(0.5f), MakeCentred(0));
        // The box is 100 wide. With its pivot at the left edge it spans 0 to 100, so its middle is
        // 50 too far right and the row moves by -50. With the pivot in the middle there is nothing
        // to correct.
        Assert.Equal((0f, -50f), (even.Transform.LocalPosition.X, odd.Transform.LocalPosition.X));

        NodeCenterer MakeCentred(float pivot)
        {
            var canvas = CanvasDraft.Make("Canvas");
            var row = SceneObject.Draft("Row", canvas, new CanvasTransform());
            var box = CanvasDraft.Box(row, "Box");
            ((CanvasTransform)box.Transform).Pivot = new(pivot, 0.5f);
            row.AddComponent<NodeCenterer>().m_SubRects = [box];
            var centerer = Load(new Engine.Tests.TestScene("Row", () => [canvas]), SceneLoadMode.Additive)
                .Find<NodeCenterer>()!;
            centerer.Center();
            return centerer;
        }
    }

    [Fact]
    public void The_speed_of_the_game_goes_in_powers_of_two_and_follows_others()
    {
        var told = new List<float>();
        TimeScale.Instance.OnScaleChanged += told.Add;
        TimeScale.Instance.ScaleLog2 = TimeScale.MaxLog2;
        // Rounded to a power of two: the binary logarithm of 0.3 is about -1.74, which gives -2
        // and so 0.25.
        TimeScale.Instance.Scale = 0.3f;
        // The lowest step does not stand for a small fraction but stops the clock.
        TimeScale.Instance.ScaleLog2 = TimeScale.MinLog2;
        Assert.Equal(0, Host.Clock.TimeScale);
        Host.Clock.TimeScale = 0.6f;
        Step();
        // A change made directly on the clock is noticed here and told as it is, 0.6, without
        // rounding.
        TimeScale.Instance.Update();
        Assert.Equal([8, 0.25f, 0, 0.6f], told);
    }

    [Theory]
    [InlineData("Desktop", DeviceCategory.Other)]
    [InlineData("", DeviceCategory.Other)]
    [InlineData("huawei vog-L29", DeviceCategory.AndroidInset)]
    [InlineData("HUAWEI VOG", DeviceCategory.Other)]
    [InlineData("iPhone12,1", DeviceCategory.iPhoneX)]
    public void Models_tell_which_edges_are_not_to_be_used(string model, DeviceCategory category)
    {
        // The category is taken from the model set last, so this comes first. The Huawei name
        // needs the hyphen after "vog" to match.
        DeviceUtils.SetModel(model);
        Assert.Equal(category, DeviceUtils.GetCategory());
    }

    private T Make<T>(Action<T> fill) where T : Component, new()
    {
        var made = SceneObject.Draft(typeof(T).Name);
        fill(made.AddComponent<T>());
        return Load(new Engine.Tests.TestScene(typeof(T).Name, () => [made]), SceneLoadMode.Additive).Find<T>()!;
    }

    private sealed class PauseView : APauseAnimatorView
    {
        /// <summary>
        /// Nothing to listen to: the test calls SetPaused itself.
        /// </summary>
        protected override void AddListener() { }

        protected override void RemoveListener() { }
    }
}
