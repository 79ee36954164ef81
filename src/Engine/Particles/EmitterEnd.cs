namespace Marrowick.Engine;

/// <summary>What becomes of an emitter's object when its last particle is gone.</summary>
public enum EmitterEnd
{
    Nothing,
    SwitchOff,
    Destroy,
}
