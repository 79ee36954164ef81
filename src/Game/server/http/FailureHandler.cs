namespace Marrowick.Game;

/// <param name="responseCode">HTTP status; negative when there was no response.</param>
public delegate void FailureHandler(HttpRequest request, long responseCode, string responseText);
