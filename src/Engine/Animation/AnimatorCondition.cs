namespace Marrowick.Engine;

/// <summary>Conditions of a transition.</summary>
public enum AnimatorCondition
{
    /// <summary>The clip of the state has ended.</summary>
    AtEnd,

    /// <summary>The trigger is set; the transition resets it.</summary>
    Trigger,
    IsTrue,
    IsFalse,
}
