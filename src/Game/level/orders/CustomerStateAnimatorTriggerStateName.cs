namespace Marrowick.Game;

/// <summary>The states of a layout's animator for one state of its party, by the number of dishes.</summary>
public sealed class CustomerStateAnimatorTriggerStateName : AnimatorTriggerState<CustomerState, string>;
