using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Changes the rest pose of its skeleton to that of another one with the same number of bones. Animations are relative
/// to it.
/// </summary>
public sealed class SpineSkeletonAdjustment : Component
{
    private static readonly SkeletonValue[] s_Values =
    [
        SkeletonValue.X, SkeletonValue.Y, SkeletonValue.Angle,
        SkeletonValue.ScaleX, SkeletonValue.ScaleY, SkeletonValue.ShearX, SkeletonValue.ShearY,
    ];

    [Authored] internal SkeletonData m_AdjustmentFile;

    /// <summary>True if the skeleton already contains the adjustment.</summary>
    [Authored] internal bool m_HasAppliedAdjustment;

    private SkeletonAnimation? m_Figure;
    private Skeleton? m_Own;
    private Skeleton? m_Wanted;

    protected override void Started()
    {
        m_Figure = GetComponent<SkeletonAnimation>();
        if (m_Figure != null && !m_HasAppliedAdjustment)
            m_Figure.UpdateComplete += Adjust;
    }

    /// <summary>Adds the difference between both rest poses after each update of the skeleton.</summary>
    private void Adjust()
    {
        if (m_Figure!.Skeleton is not { } skeleton || !m_AdjustmentFile.Read()
            || m_AdjustmentFile.Bones.Length != skeleton.Data.Bones.Length)
            return;
        m_Wanted ??= new Skeleton(m_AdjustmentFile);
        m_Own ??= new Skeleton(skeleton.Data);
        for (var bone = 0; bone < skeleton.Data.Bones.Length; bone++)
        {
            foreach (var value in s_Values)
                skeleton[bone, value] += m_Wanted[bone, value] - m_Own[bone, value];
        }
        skeleton.Place();
    }
}
