namespace Marrowick.Game;

public struct Rotation(float degrees)
{
    public float degrees = degrees;
}
