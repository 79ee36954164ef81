using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Row of boost slots. Its last slot is only there in levels that offer that many boosts.</summary>
public sealed class BoostRow : Component
{
    [Authored] internal BoostPackageSlot m_LastSlot;

    /// <summary>Position of the row without the last slot, and with it. Both centre the row.</summary>
    [Authored] internal Vector2 m_Place, m_FullPlace;

    protected override void Enabled()
    {
        LevelPackageConsumer<Boost>.OnPackagesInit += Arrange;
        Arrange(PlayerDataController.Instance.BoostConsumer);
    }

    protected override void Disabled() => LevelPackageConsumer<Boost>.OnPackagesInit -= Arrange;

    private void Arrange(LevelPackageConsumer<Boost> boosts)
    {
        var isFull = boosts.GetLevelIntroPackage(m_LastSlot.m_PackageIndex) is not null;
        m_LastSlot.SceneObject.IsActive = isFull;
        ((CanvasTransform)Transform).AnchoredPosition = isFull ? m_FullPlace : m_Place;
    }
}
