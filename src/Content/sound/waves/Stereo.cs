/*
 * Pairs two channel buffers; Sides wraps the same arrays, so writes reach them.
 */
namespace Marrowick.Content;

internal sealed record Stereo(float[] Left, float[] Right)
{
    public Stereo(int length) : this(new float[length], new float[length]) { }

    public int Length => Left.Length;

    public float[][] Sides => [Left, Right];
}
