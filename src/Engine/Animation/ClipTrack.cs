using System.Numerics;

namespace Marrowick.Engine;

/// <summary>Values of one field during a clip. Constant before the first key and after the last.</summary>
public sealed class ClipTrack
{
    /// <summary>
    /// Names of the objects from the animator to the target, separated by slashes; "" for the animator's own object.
    /// </summary>
    public string Path = "";

    /// <summary>Class of the component; "" for the object itself.</summary>
    public string Component = "";

    /// <summary>Name of the field or property.</summary>
    public string Field = "";

    /// <summary>Index of the component of a vector or colour, or −1 for the whole value.</summary>
    public int Part = -1;

    /// <summary>Sorted by time.</summary>
    public ClipKey[] Keys = [];

    /// <param name="isSmooth">False for values that cannot be interpolated: each holds until the next key.</param>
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
