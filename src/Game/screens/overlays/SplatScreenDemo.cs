/*
 * Offers two separate effects: Play hands a copied animation object to the splat screen
 * controller, while PlayDemo2 starts a rising level that Frame writes to a material.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Demo of the splash effects.</summary>
public sealed class SplatScreenDemo : Component
{
    private const int AnimationCount = 5;
    private const float MinWaterLevel = -2;
    private const float MaxWaterLevel = 1.5f;
    private const float RiseSpeed = 0.3f;

    /// <summary>Template with a skeleton animation.</summary>
    [Authored] internal SceneObject animObjPrefab;

    /// <summary>Shows the overlay up to a given height.</summary>
    [Authored] internal Material? screenWaterEffectMat;

    private SceneObject? m_AnimObj;
    private float m_Height = MinWaterLevel;
    private bool m_Playing;

    public void Play()
    {
        // Looked up before copying, so that no copy is left without a parent. The lookup may
        // itself create the splash effect.
        var controller = Find();
        if (controller == null)
            return;
        m_AnimObj = animObjPrefab.Copy();
        var name = $"Splat{RandomUtils.GetRange(this, 1, AnimationCount + 1)}";
        var figure = m_AnimObj.FindBelow<SkeletonRenderer>();
        if (figure != null)
            figure.State?.SetAnimation(0, name, loop: false);
        controller.Register(m_AnimObj, keepPosition: false);
    }

    /// <summary>
    /// A call during a run starts again from the bottom. The rise of 3.5 at 0.3 per second takes
    /// about 11.7 seconds.
    /// </summary>
    public void PlayDemo2() => (m_Height, m_Playing) = (MinWaterLevel, true);

    protected override void Frame()
    {
        if (!m_Playing || screenWaterEffectMat == null)
            return;
        m_Height += RiseSpeed * Runtime.Clock.FrameTime;
        screenWaterEffectMat.Set("_HeightY", m_Height);
        // Checked after the write, so the last height written is the first one above the maximum.
        m_Playing = m_Height <= MaxWaterLevel;
    }

    private static SplatScreenController? Find()
    {
        var manager = SplatScreenManager.Instance;
        return manager == null ? null : manager.GetSplatScreenController();
    }
}
