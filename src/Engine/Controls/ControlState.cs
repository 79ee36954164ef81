namespace Marrowick.Engine;

public enum ControlState
{
    Normal,

    /// <summary>A finger holds it and is still over it.</summary>
    Pressed,

    /// <summary>Cannot be used now.</summary>
    Disabled,
}
