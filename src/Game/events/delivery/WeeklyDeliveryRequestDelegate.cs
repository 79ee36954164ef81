namespace Marrowick.Game;

/// <param name="state">Null when the response has no state or the request failed.</param>
public delegate void WeeklyDeliveryRequestDelegate(bool success, CurrentDeliveryState? state);
