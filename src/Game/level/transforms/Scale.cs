namespace Marrowick.Game;

public struct Scale(float x, float y, float height)
{
    public float x = x;
    public float y = y;
    public float height = height;

    public static Scale Identity => new(1, 1, 1);
}
