using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows a cloud at a meter while a guest at a neighbouring table spoils the party's mood.</summary>
public sealed class SpoiledMoodView : Component
{
    private const float PopSeconds = 0.3f;

    [Authored] internal SceneObject m_Cloud = null!;

    protected override void LateFrame()
    {
        var isShown = GameEntityLink.GetLinkedEntity(SceneObject) is { hasActiveBoosts: true } meter
            && EntityBoostUtils.LowersHappiness(meter.activeBoosts.active);
        if (isShown == m_Cloud.IsActive)
            return;
        m_Cloud.IsActive = isShown;
        if (!isShown)
            return;
        m_Cloud.Transform.LocalScale = new Vector3(0, 0, 1);
        m_Cloud.Transform.TweenScale(Vector3.One, PopSeconds).WithEase(Ease.OutBack);
    }
}
