namespace Marrowick.Game;

/// <param name="response">Null after a failure.</param>
public delegate void DailyDripCollectRequestDelegate(bool success, DailyDripCollectResponse? response);
