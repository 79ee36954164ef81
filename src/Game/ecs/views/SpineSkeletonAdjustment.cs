using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Gives the figure on its object, once, the pose in which another with as many bones is set up.</summary>
public sealed class SpineSkeletonAdjustment : Component
{
    [Authored] internal SkeletonData? m_AdjustmentFile;
    [Authored] internal bool m_HasAppliedAdjustment;

    private SkeletonAnimation? m_Figure;

    protected override void Started()
    {
        m_Figure = GetComponent<SkeletonAnimation>();
        if (m_Figure != null && !m_HasAppliedAdjustment)
            m_Figure.UpdateComplete += Adjust;
    }

    private void Adjust()
    {
        if (m_Figure!.Skeleton is not { } skeleton || m_AdjustmentFile == null
            || m_AdjustmentFile.Bones.Length != skeleton.Data.Bones.Length)
            return;
        foreach (var (i, bone) in m_AdjustmentFile.Bones.Index())
        {
            (skeleton[i, SkeletonValue.X], skeleton[i, SkeletonValue.Y]) = (bone.Position.X, bone.Position.Y);
            (skeleton[i, SkeletonValue.ScaleX], skeleton[i, SkeletonValue.ScaleY]) = (bone.Scale.X, bone.Scale.Y);
            (skeleton[i, SkeletonValue.ShearX], skeleton[i, SkeletonValue.ShearY]) = (bone.Shear.X, bone.Shear.Y);
            skeleton[i, SkeletonValue.Angle] = bone.Angle;
        }
        skeleton.Place();
        m_Figure.UpdateComplete -= Adjust;
    }
}
