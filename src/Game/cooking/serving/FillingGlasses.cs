using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows in the empty glasses of a dispenser how far they are filled.</summary>
public sealed class FillingGlasses : Component
{
    /// <summary>Width of the contents at the bottom of a glass, relative to the top.</summary>
    private const float Taper = 0.77f;

    [Authored] internal SceneObject[] m_Glasses = [];

    /// <summary>Contents of full glasses, one per glass. Their origin is at the bottom.</summary>
    [Authored] internal SceneObject[] m_Fills = [];

    /// <summary>Visible while the player fills the glasses, one per glass.</summary>
    [Authored] internal SceneObject[] m_Streams = [];

    protected override void LateFrame()
    {
        var station = GameEntityLink.GetLinkedEntity(SceneObject);
        var share = station is { hasCountdown: true }
            ? 1 - CountdownSystem.GetTimeRemaining(station) / station.countdown.totalTime
            : 0;
        // It rises faster and faster: a glass that still needs a while must not look full.
        var level = share * share;
        for (var i = 0; i < m_Glasses.Length; i++)
        {
            var isFilling = share > 0 && GameEntityLink.GetLinkedEntity(m_Glasses[i]) is { } glass
                && ContainerUtils.IsEmpty(glass);
            m_Fills[i].IsActive = isFilling;
            m_Streams[i].IsActive = isFilling && StationUtils.IsRefillStationRefilling(station!);
            if (isFilling)
                m_Fills[i].Transform.LocalScale =
                    m_Glasses[i].Transform.LocalScale * new Vector3(float.Lerp(Taper, 1, level), level, 1);
        }
    }
}
