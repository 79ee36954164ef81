namespace Marrowick.Engine;

/// <summary>When a transition is taken.</summary>
public enum AnimatorCondition
{
    /// <summary>The state has come to its end.</summary>
    AtEnd,

    /// <summary>The trigger was set; this uses it up.</summary>
    Trigger,
    IsTrue,
    IsFalse,
}
