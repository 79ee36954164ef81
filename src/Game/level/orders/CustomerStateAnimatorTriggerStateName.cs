namespace Marrowick.Game;

/// <summary>Animator states of a layout for one state of the party, indexed by number of dishes.</summary>
public sealed class CustomerStateAnimatorTriggerStateName : AnimatorTriggerState<CustomerState, string>;
