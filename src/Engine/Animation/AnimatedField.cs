/*
 * Binds a clip track to a member of a live object, or to one component of it. Find resolves the
 * path, component and member; AnimatorRun then samples with At, blends with Mix and applies with
 * Write. The rest value, read at construction, stands in wherever a state has no track.
 */
using System.Numerics;

namespace Marrowick.Engine;

/// <summary>A field of one object that an animator changes.</summary>
internal sealed class AnimatedField
{
    private readonly EngineObject m_Owner;
    private readonly AnimatedMember m_Member;
    /// <summary>
    /// Index of the animated component, or negative for the whole member. A single component
    /// travels in X: part 1 of (4, 5, 6) rests as X = 5.
    /// </summary>
    private readonly int m_Part;
    private readonly bool m_IsAngle;

    /// <summary>Value before any clip changed it.</summary>
    private readonly ClipValue m_Rest;

    private AnimatedField(EngineObject owner, AnimatedMember member, ClipTrack track)
    {
        (m_Owner, m_Member, m_Part) = (owner, member, track.Part);
        m_IsAngle = track.Field is nameof(Transform.LocalAngles) or nameof(Transform.Angles);
        m_Rest = member.Read(owner);
        if (m_Part >= 0)
            m_Rest.Numbers.X = m_Rest.Numbers[m_Part];
    }

    /// <summary>Returns null, and logs the reason, when the clip's target does not exist below the animator.</summary>
    public static AnimatedField? Find(SceneObject root, ClipTrack track)
    {
        var target = track.Path.Length == 0 ? root : root.FindChild(track.Path);
        EngineObject? owner = target;
        if (target != null && track.Component.Length > 0)
            owner = target.GetComponent(track.Component);
        if (owner != null && AnimatedMember.Find(owner.GetType(), track.Field) is { } member)
            return new AnimatedField(owner, member, track);
        Log.ErrorOnce($"The animator on {root.Path} finds no {track.Component} {track.Field} at \"{track.Path}\".");
        return null;
    }

    /// <summary>
    /// Comparing members by reference is enough, because AnimatedMember.Find caches one instance
    /// per class and name.
    /// </summary>
    public bool IsSameAs(AnimatedField other) =>
        m_Owner == other.m_Owner && m_Member == other.m_Member && m_Part == other.m_Part;

    public ClipValue At(ClipTrack? track, float time) => track?.At(time, m_Member.IsSmooth) ?? m_Rest;

    public void WriteRest() => Write(m_Rest);

    /// <param name="share">Weight of the second value.</param>
    public ClipValue Mix(ClipValue a, ClipValue b, float share)
    {
        if (!m_Member.IsSmooth)
            return b;
        var way = b.Numbers - a.Numbers;
        // Takes the shorter way round: from 350 to 10, −340 rounds to −1 turn, so the way becomes
        // 20 and half the share gives 360.
        if (m_IsAngle)
            way -= 360 * Vector4.Round(way / 360);
        return new ClipValue { Numbers = a.Numbers + way * share };
    }

    public void Write(ClipValue value)
    {
        if (m_Owner.IsGone)
            return;
        if (m_Part >= 0)
        {
            // Reads the present value rather than the rest value, so the other components keep
            // what other tracks or code wrote.
            var whole = m_Member.Read(m_Owner);
            whole.Numbers[m_Part] = value.Numbers.X;
            value = whole;
        }
        m_Member.Write(m_Owner, value);
    }
}
