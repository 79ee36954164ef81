namespace Marrowick.Game;

/// <param name="state">Null when the answer does not tell, or none came.</param>
public delegate void WeeklyDeliveryRequestDelegate(bool success, CurrentDeliveryState? state);
