namespace Marrowick.Game;

/// <param name="responseCode">The HTTP status; below 0 when there was no answer.</param>
public delegate void FailureHandler(HttpRequest request, long responseCode, string responseText);
