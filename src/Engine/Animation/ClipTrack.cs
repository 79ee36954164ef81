using System.Numerics;

namespace Marrowick.Engine;

/// <summary>What happens to one field during a clip. Before its first key and after its last it stands still.</summary>
public sealed class ClipTrack
{
    /// <summary>Names from below the animator down; empty for its own object.</summary>
    public string Path = "";

    /// <summary>The class of the component; empty for the object itself.</summary>
    public string Component = "";

    /// <summary>A field or property by name.</summary>
    public string Field = "";

    /// <summary>One number of a vector or colour, or −1 for all of it.</summary>
    public int Part = -1;

    /// <summary>In order of their times.</summary>
    public ClipKey[] Keys = [];

    /// <param name="isSmooth">Values between two keys make sense; otherwise each holds until the next.</param>
    internal ClipValue At(float time, bool isSmooth)
    {
        var next = 0;
        while (next < Keys.Length && Keys[next].Time <= time)
            next++;
        if (next == 0 || next == Keys.Length || !isSmooth)
            return Keys[Math.Max(0, next - 1)].Value;
        var (before, after) = (Keys[next - 1], Keys[next]);
        var share = after.Ease.At((time - before.Time) / (after.Time - before.Time));
        return new ClipValue { Numbers = Vector4.Lerp(before.Value.Numbers, after.Value.Numbers, share) };
    }
}
