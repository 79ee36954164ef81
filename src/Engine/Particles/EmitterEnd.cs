namespace Marrowick.Engine;

/// <summary>Action when the last particle of an emitter has ended.</summary>
public enum EmitterEnd
{
    Nothing,
    SwitchOff,
    Destroy,
}
