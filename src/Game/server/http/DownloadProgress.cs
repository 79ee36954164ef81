namespace Marrowick.Game;

/// <param name="progress">From 0 to 1; 0 while the size is not known.</param>
public readonly record struct DownloadProgress(int downloadedBytes, int totalBytes, float progress);
