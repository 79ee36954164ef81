namespace Marrowick.Game;

public delegate void WeeklyDeliveryShowRequestDelegate(bool success);
