using System.Numerics;

namespace Marrowick.Engine;

/// <summary>Moves its object to a bone, after the skeleton was updated.</summary>
public sealed class BoneFollower : Component
{
    /// <summary>Can be changed at any time.</summary>
    public ISkeletonHost? Source;

    public string Bone = "";

    /// <summary>Follows the rotation and mirroring of the bone, too.</summary>
    public bool Turns = true;

    private SkeletonData? m_Data;
    private string m_FoundName = "";
    private int m_Found = -1;

    protected internal override void LateFrame()
    {
        if (!Live.Exists(Source) || Source.Skeleton is not { } skeleton)
            return;
        if (!ReferenceEquals(m_Data, skeleton.Data) || m_FoundName != Bone)
            (m_Data, m_FoundName, m_Found) = (skeleton.Data, Bone, skeleton.Data.FindBone(Bone));
        if (m_Found < 0)
            return;

        ref readonly var place = ref skeleton.PlaceOf(m_Found);
        var host = Source.Transform;
        Transform.Position = host.ToWorld(new Vector3(place.Translation * Source.Unit, 0));
        if (!Turns)
            return;
        var right = ToOwn(host.VectorToWorld(new Vector3(place.M11, place.M12, 0)));
        var up = ToOwn(host.VectorToWorld(new Vector3(place.M21, place.M22, 0)));
        Transform.LocalAngles = new Vector3(0, 0, float.RadiansToDegrees(MathF.Atan2(right.Y, right.X)));
        // Mirrors the object together with the skeleton, by turning over its y axis.
        var height = MathF.Abs(Transform.LocalScale.Y);
        var isMirrored = right.X * up.Y - right.Y * up.X < 0;
        Transform.LocalScale = Transform.LocalScale with { Y = isMirrored ? -height : height };
    }

    /// <summary>The object may itself be below the mirrored skeleton.</summary>
    private Vector3 ToOwn(Vector3 vector) =>
        SceneObject.Parent is { } parent ? parent.Transform.VectorFromWorld(vector) : vector;
}
