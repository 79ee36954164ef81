namespace Marrowick.Engine;

public enum ControlState
{
    Normal,

    /// <summary>Held by a finger that is still over it.</summary>
    Pressed,

    Disabled,
}
