namespace Marrowick.Game;

/// <param name="response">Null when it has failed.</param>
public delegate void DailyDripCollectRequestDelegate(bool success, DailyDripCollectResponse? response);
