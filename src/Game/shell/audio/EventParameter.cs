namespace Marrowick.Game;

public struct EventParameter
{
    public string name;
    public float value;
}
