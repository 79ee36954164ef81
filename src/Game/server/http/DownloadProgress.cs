namespace Marrowick.Game;

/// <param name="progress">0 to 1; 0 while the size is unknown.</param>
public readonly record struct DownloadProgress(int downloadedBytes, int totalBytes, float progress);
