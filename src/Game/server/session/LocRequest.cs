namespace Marrowick.Game;

/// <summary>Downloads the texts of one language.</summary>
public sealed class LocRequest(string url, SuccessHandler? onSuccess, FailureHandler? onFailure)
    : FileRequest(url, onSuccess, onFailure, typeof(LocResponse), PayloadFormat.kText);
