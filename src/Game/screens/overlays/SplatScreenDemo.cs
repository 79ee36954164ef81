using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Tries the splashes out.</summary>
public sealed class SplatScreenDemo : Component
{
    private const int AnimationCount = 5;
    private const float LowestWater = -2;
    private const float HighestWater = 1.5f;
    private const float RiseSpeed = 0.3f;

    /// <summary>A template with a skeleton.</summary>
    [Authored] internal SceneObject? animObjPrefab;

    /// <summary>Shows what lies over the picture up to a height.</summary>
    [Authored] internal Material? screenWaterEffectMat;

    private SceneObject? animObj;
    private float height = LowestWater;
    private bool playing;

    public void Play()
    {
        var controller = Find();
        if (animObjPrefab == null || controller == null)
            return;
        animObj = animObjPrefab.Copy();
        var name = $"Splat{RandomUtils.GetRange(this, 1, AnimationCount + 1)}";
        var figure = animObj.FindBelow<SkeletonRenderer>();
        if (figure != null)
            figure.State?.SetAnimation(0, name, loop: false);
        controller.Register(animObj, keepPosition: false);
    }

    /// <summary>The screen fills with water.</summary>
    public void PlayDemo2() => (height, playing) = (LowestWater, true);

    protected override void Frame()
    {
        if (!playing || screenWaterEffectMat == null)
            return;
        height += RiseSpeed * Runtime.Clock.FrameTime;
        screenWaterEffectMat.Set("_HeightY", height);
        playing = height <= HighestWater;
    }

    private static SplatScreenController? Find()
    {
        var manager = SplatScreenManager.Instance;
        return manager == null ? null : manager.GetSplatScreenController();
    }
}
