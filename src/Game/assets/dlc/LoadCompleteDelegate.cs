/*
 * Receives the manifest URL and its outcome; a refused ManifestLoader.Load calls it synchronously.
 */
namespace Marrowick.Game;

public delegate void LoadCompleteDelegate(string url, bool success);
