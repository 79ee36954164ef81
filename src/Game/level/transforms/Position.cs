namespace Marrowick.Game;

/// <summary>A place on the floor, and how high above it.</summary>
public struct Position(float x, float y, float height)
{
    public float x = x;
    public float y = y;
    public float height = height;
}
